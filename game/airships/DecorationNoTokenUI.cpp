#include "game/airships/DecorationNoTokenUI.h"

#include "game/airships/DecorationManager.h"
#include "game/airships/DecorationShipInfoUI.h"
#include "game/events/SpecialEventBase.h"
#include "game/events/SpecialEventManager.h"

namespace game {

FIELDS(DecorationNoTokenUI, hint)
HANDLERS(DecorationNoTokenUI, OnBackClick, OnExchangeClick)

void DecorationNoTokenUI::Show() {
  if (const auto& event = SpecialEventManager::Instance()->activeEvent)
    hint->SetTerm(event->DecorationTokensTerm());
  object()->SetActive(true);
}
void DecorationNoTokenUI::OnExchangeClick() {
  if (const auto& panel = DecorationManager::Instance()->decorationShipInfoUI)
    panel->HideAddRestoreCamera();
  Hide();
  SpecialEventManager::Instance()->ShowMenuUI("eventButton");
}

}  // namespace game
