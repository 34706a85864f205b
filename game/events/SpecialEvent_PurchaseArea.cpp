#include "game/events/SpecialEvent_PurchaseArea.h"

#include "engine/ui/Text.h"
#include "game/core/economy/RewardInfo.h"
#include "game/events/SpecialEventManager.h"
#include "game/progression/UnlockAreaManager.h"
#include "game/progression/ZooAirshipUpgradeManager.h"
#include "game/progression/npsManager.h"
#include "game/screens/Goods.h"
#include "game/screens/GoodsPicture.h"

namespace game {

FIELDS(SpecialEvent_PurchaseArea)

Area SpecialEvent_PurchaseArea::AreaOf(const SpecialEventReward& reward) {
  return Parse<Area>(reward.specialId).value_or(Area::None);
}

bool SpecialEvent_PurchaseArea::ShowGoods(Goods& goods) {
  if (npsManager::IsActive()) return false;  // nodes open the worlds there, and nothing else does
  goods.picture->ShowIcon(Sprite::Load("Worlds/icons/" + reward.specialId));
  goods.title->SetText(RewardInfo::GetAreaDesc(AreaOf(reward)));
  return true;
}

bool SpecialEvent_PurchaseArea::IsPurchased() const {
  const Area area = AreaOf(reward);
  return UnlockAreaManager::Instance()->IsPurchasedUnlockArea(area) ||
         ZooAirshipUpgradeManager::Instance()->IsAreaUnlocked(area);
}

void SpecialEvent_PurchaseArea::Give() {
  SpecialEventManager::Instance()->AnalyticPurchase("SpecialEvent_Unlock_" + reward.specialId);
  UnlockAreaManager::Instance()->PurchaseSuccessUnlockArea(AreaOf(reward), true);
}

}  // namespace game
