#include "game/events/SpecialEvent_PurchaseHat.h"

#include "engine/core/Log.h"
#include "engine/ui/Text.h"
#include "game/ads_analytics/Report.h"
#include "game/core/sound/AudioGlobal.h"
#include "game/customisation/HatManager.h"
#include "game/events/SpecialEventManager.h"
#include "game/events/SpecialEvent_Anniversary.h"
#include "game/screens/Goods.h"
#include "game/screens/GoodsPicture.h"
#include "game/screens/UIController.h"

namespace game {

FIELDS(SpecialEvent_PurchaseHat)

bool SpecialEvent_PurchaseHat::ShowGoods(Goods& goods) {
  const int index = HatManager::Instance()->GetHatIndexByDef(reward.hat.get());
  if (index < 0) {
    Log::Error("Hat {0} doesn't exist in hat list", reward.hat ? reward.hat->name() : "none");
    return false;
  }
  goods.picture->ShowThing(HatManager::kTemplates + reward.hat->name());
  goods.title->SetText(reward.hat->hatName());
  return true;
}

bool SpecialEvent_PurchaseHat::IsPurchased() const {
  return HatManager::Instance()->IsHatUnlocked(reward.hat.get());
}

void SpecialEvent_PurchaseHat::Give() {
  const auto hats = HatManager::Instance();
  const auto screens = UIController::Instance();
  hats->StartRoutine(hats->ExchangeHatCoroutine(screens->hatRoot, screens->hatRewardRoot,
                                                hats->GetHatIndexByDef(reward.hat.get())));
  const auto events = SpecialEventManager::Instance();
  events->AnalyticPurchase(reward.hat->name());
  if (!events->IsActiveEvent<SpecialEvent_Anniversary>())
    Report("eventRewardEarned", reward.hat->hatName());
  AudioGlobal::UIClickPay(true);
}

}  // namespace game
