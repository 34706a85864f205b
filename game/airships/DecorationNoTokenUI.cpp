#include "game/airships/DecorationNoTokenUI.h"

#include "game/airships/DecorationManager.h"
#include "game/airships/DecorationShipInfoUI.h"
#include "game/events/SpecialEventManager.h"

namespace game {

FIELDS(DecorationNoTokenUI, hint)
HANDLERS(DecorationNoTokenUI, OnBackClick, OnExchangeClick)

void DecorationNoTokenUI::Show() {
  const bool hasMissions = SpecialEventManager::Instance()->GetMissionCtr();
  hint->SetTerm(hasMissions ? "decorationNoTokensHint" : "eventTokensMissing");
  object()->SetActive(true);
}
void DecorationNoTokenUI::OnExchangeClick() {
  if (const auto& panel = DecorationManager::Instance()->decorationShipInfoUI)
    panel->HideAddRestoreCamera();
  Hide();
  SpecialEventManager::Instance()->ShowMenuUI("eventButton");
}

}  // namespace game
