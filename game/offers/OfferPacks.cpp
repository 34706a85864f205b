#include "game/offers/OfferPacks.h"

#include "engine/core/Log.h"

namespace game {

std::shared_ptr<OfferPackInfo> OfferPacks::GetOfferPackInfo(const std::string&) const {
  NotBuilt("OfferPacks::GetOfferPackInfo");
  return nullptr;
}

}  // namespace game
