#pragma once
#include "engine/core/Names.h"
#include "game/Game.h"

namespace game {

// Which offer a purchase belongs to; that offer knows what is in the pack. None: the product
// itself.
NAMED_ENUM(OfferPackType, None, Sale, SpecialSale, AiSale, SwrveSale, AiOffer, CustomPackageSale)

}  // namespace game
