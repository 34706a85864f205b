#pragma once
#include "engine/core/Names.h"

namespace game {

// How a pack is advertised. One without a mode is never offered.
NAMED_ENUM(SaleMode, None, Discount, AdditionalCoins, AdditionalEnergys, AdditionalBonus,
           LimitedLowPrice, LimitActivities, VipGift, AiOffer, Unknown)

}  // namespace game
