#include "game/offers/OfferPacks.h"

#include "engine/core/Log.h"
#include "game/Game.h"

namespace game {

OfferPackInfo* OfferPacks::GetOfferPackInfo(const std::string&) const {
  NotBuilt("OfferPacks::GetOfferPackInfo");
  return nullptr;
}
const std::vector<std::shared_ptr<OfferPackInfo>>& OfferPacks::vipInfos() const {
  NotBuilt("OfferPacks::vipInfos");
  static const std::vector<std::shared_ptr<OfferPackInfo>> none;
  return none;
}
void OfferPacks::SortInfoList() { NotBuilt("OfferPacks::SortInfoList"); }
void OfferPacks::UpdateOnlineParam(bool) { NotBuilt("OfferPacks::UpdateOnlineParam"); }

}  // namespace game
