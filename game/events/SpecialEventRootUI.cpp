#include "game/events/SpecialEventRootUI.h"

#include "game/ads_analytics/Report.h"
#include "game/events/SpecialEventManager.h"
#include "game/events/SpecialEventUIBase.h"
#include "game/events/SpecialEvent_Winter.h"

namespace game {

FIELDS(SpecialEventRootUI, menuUI, gameUI)
HANDLERS(SpecialEventRootUI, HideMenuUI, Activate)

void SpecialEventRootUI::HideMenuUI() { SpecialEventManager::Instance()->HideMenuUI(); }

void SpecialEventRootUI::Activate() {
  auto* event = SpecialEventManager::Instance()->GetTypedActiveEvent<SpecialEvent_Winter>();
  if (!event) return;
  event->Activate();
  Report("christmasRun");
}

}  // namespace game
