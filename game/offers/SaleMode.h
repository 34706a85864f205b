#pragma once
#include "engine/core/Names.h"

namespace game {

// How a pack is advertised, and in which group it stands. One without a mode is never offered.
//   Discount            costs less than its originalPurchaseId
//   AdditionalCoins     a tour with `percent` more coins; the card says so
//   AdditionalEnergys   "More energy"; not before the space airship
//   AdditionalBonus     something comes on top that is worth `percent` of the price; the card says
//   so LimitedLowPrice     "Never so cheap" LimitActivities     among the packs of the day, which
//   `limit` may count VipGift             among those for VIP players
// Recommendations are no mode of the tables: OfferPackInfo::isAiOffer.
NAMED_ENUM(SaleMode, None, Discount, AdditionalCoins, AdditionalEnergys, AdditionalBonus,
           LimitedLowPrice, LimitActivities, VipGift, AiOffer, Unknown)

}  // namespace game
