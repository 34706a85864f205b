#include "game/events/SpecialEvent_PurchaseStatue.h"

#include "engine/core/Localisation.h"
#include "engine/ui/Text.h"
#include "game/airships/CameraTargetZoo.h"
#include "game/airships/ZooAirshipManager.h"
#include "game/airships/ZooAirshipRegular.h"
#include "game/core/Helper2D.h"
#include "game/core/sound/AudioGlobal.h"
#include "game/events/SpecialEventManager.h"
#include "game/screens/Goods.h"
#include "game/screens/GoodsPicture.h"

namespace game {

FIELDS(SpecialEvent_PurchaseStatue)

static constexpr const char* kStatue = SpecialEventPersistentContent::rewardKey_1YrAnniversary;

bool SpecialEvent_PurchaseStatue::ShowGoods(Goods& goods) {
  goods.picture->ShowThing("events/Statue");
  goods.title->SetText(Localisation::Term("eventStatue"));
  return true;
}

bool SpecialEvent_PurchaseStatue::IsPurchased() const {
  return SpecialEventManager::Instance()->persistentContent.IsRewardUnlocked(kStatue);
}

void SpecialEvent_PurchaseStatue::Give() {
  const auto events = SpecialEventManager::Instance();
  events->persistentContent.UnlockReward(kStatue, true);
  events->AnalyticPurchase("VaskoStatue");
  if (auto* airship = ZooAirshipManager::Instance()->GetAirship<ZooAirshipRegular>()) {
    AudioGlobal::UIClickPay(true);
    airship->ReconstructCannon();
    events->HideMenuUI();  // it stands on the bow
    const auto view = CameraTargetZoo::Instance();
    Helper2D::SetPosZ(view->transform(), view->topRight->position().z);
  }
}

}  // namespace game
