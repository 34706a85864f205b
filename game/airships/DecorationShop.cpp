#include "game/airships/DecorationShop.h"

#include "game/ads_analytics/Report.h"
#include "game/airships/DecorationData.h"
#include "game/airships/DecorationManager.h"
#include "game/airships/DecorationNoTokenUI.h"
#include "game/core/save/Cloud.h"
#include "game/core/sound/AudioGlobal.h"
#include "game/events/SpecialEventManager.h"

namespace game {

bool DecorationShop::Exchange(DecorationData* decoration) {
  const auto& event = SpecialEventManager::Instance()->activeEvent;
  if (!event || !decoration || decoration->IsUnlock() || !decoration->isExchange) return false;
  const CloudSaveWrapper::Together together(Cloud::Provider().Storage);
  if (!event->SpendTokens(decoration->cost)) {
    AudioGlobal::UIClickDisabled();
    if (DecorationNoTokenUI* notice = DecorationManager::Instance()->NoTokenUI()) notice->Show();
    return false;
  }
  DecorationManager::Instance()->UnlockDecoration(decoration);
  Report("decorationBought", decoration->Ids());
  return true;
}
void DecorationShop::Worn(const DecorationData* decoration) {
  Report("decorationWorn", decoration->Ids());
  Cloud::Provider().Storage.Save();
}

}  // namespace game
