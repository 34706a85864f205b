#pragma once
#include "game/offers/OfferPages.h"
#include "game/offers/SpecialSaleData.h"

namespace game {

// How a sale shows one of its products.
OfferPages::Page SalePage(const SpecialSaleData& row);

}  // namespace game
