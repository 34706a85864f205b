#include "game/events/SpecialEvent_PurchaseStatue.h"

#include "engine/core/Localisation.h"
#include "engine/ui/Text.h"
#include "game/airships/CameraTargetZoo.h"
#include "game/airships/ZooAirshipManager.h"
#include "game/airships/ZooAirshipRegular.h"
#include "game/core/Auto.h"
#include "game/core/Helper2D.h"
#include "game/core/sound/AudioGlobal.h"
#include "game/events/SpecialEventManager.h"
#include "game/run/GM.h"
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

// It stands on the bow of the regular airship.
static Routine ShowStatue() {
  const auto airships = ZooAirshipManager::Instance();
  if (auto* airship = airships->GetAirship<ZooAirshipRegular>()) {
    airship->ReconstructCannon();
  } else {
    const auto gm = GM::Instance();
    co_await gm->StartRoutine(
        gm->ZooToZooCoroutine(ZooAirshipType::REGULAR, ZooTransitionReason::None, {}));
    co_await Auto::Wait(0.2f);
    if (!airships->GetAirship<ZooAirshipRegular>()) co_return;  // the player has gone on
  }
  const auto view = CameraTargetZoo::Instance();
  Helper2D::SetPosZ(view->transform(), view->topRight->position().z);
}

void SpecialEvent_PurchaseStatue::Give() {
  const auto events = SpecialEventManager::Instance();
  events->persistentContent.UnlockReward(kStatue, true);
  events->AnalyticPurchase("VaskoStatue");
  AudioGlobal::UIClickPay(true);
  events->HideMenuUI();
  events->StartRoutine(ShowStatue());
}

}  // namespace game
