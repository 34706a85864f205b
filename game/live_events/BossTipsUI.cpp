#include "game/live_events/BossTipsUI.h"

#include "game/live_events/SpecialBossManager.h"
#include "game/live_events/SpecialBossUIController.h"

namespace game {

FIELDS(BossTipsUI, msgTxt)
HANDLERS(BossTipsUI, OnBackClick)

void BossTipsUI::OnBackClick() { SpecialBossManager::Instance()->uIController().HideNotEnoughUI(); }

}  // namespace game
