#include "game/screens/BoostTicketCounterUI.h"

#include "engine/sound/Sound.h"
#include "engine/ui/Text.h"
#include "game/core/economy/ShownCount.h"
#include "game/progression/BoostedRunManager.h"
#include "game/screens/UIController.h"

namespace game {

FIELDS(BoostTicketCounterUI, tickCountText)
HANDLERS(BoostTicketCounterUI, UIResponse_OpenShop)

void BoostTicketCounterUI::UIResponse_OpenShop() { UIController::Instance()->ShowShop(); }

void BoostTicketCounterUI::OnEnable() {
  current = static_cast<float>(BoostedRunManager::Instance()->TicketCount());
  Show();
}

void BoostTicketCounterUI::OnUpdate() {
  const auto count = static_cast<float>(BoostedRunManager::Instance()->TicketCount());
  if (current == count) return;
  const bool up = current < count;
  current = MoveTowards(current, count, static_cast<float>(ShownCount::Step(current - count)));
  if (const int rounded = RoundToInt(current); up && rounded > previous) {
    Sound::Post("UICounterMini");
    previous = rounded;
  }
  Show();
}

void BoostTicketCounterUI::Show() {
  tickCountText->SetText(std::to_string(static_cast<int>(current)));
}

}  // namespace game
