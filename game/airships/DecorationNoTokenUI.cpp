#include "game/airships/DecorationNoTokenUI.h"

#include "game/airships/DecorationManager.h"
#include "game/airships/DecorationShipInfoUI.h"
#include "game/events/SpecialEventManager.h"
#include "game/events/SpecialEvent_Winter.h"

namespace game {

FIELDS(DecorationNoTokenUI, hint)
HANDLERS(DecorationNoTokenUI, OnBackClick, OnExchangeClick)

void DecorationNoTokenUI::Show() {
  const auto events = SpecialEventManager::Instance();
  const bool isOnEachRun = !events->GetTypedActiveEvent<SpecialEvent_Winter>();
  if (const auto& event = events->activeEvent)
    hint->SetTerm(event->MissionCtr && isOnEachRun ? "decorationNoTokensHint"
                                                   : event->TokensMissingTerm());
  object()->SetActive(true);
}
void DecorationNoTokenUI::OnExchangeClick() {
  if (const auto& panel = DecorationManager::Instance()->decorationShipInfoUI)
    panel->HideAddRestoreCamera();
  Hide();
  SpecialEventManager::Instance()->ShowMenuUI("eventButton");
}

}  // namespace game
