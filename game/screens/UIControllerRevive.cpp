// The offer to go on after a crash.
#include "engine/core/Log.h"
#include "game/screens/UIController.h"

namespace game {

Routine UIController::OfferReviveCoroutine(float, bool) {
  NotBuilt("UIController::OfferReviveCoroutine");
  co_return;
}
bool UIController::CanRevive(bool, bool) {
  NotBuilt("UIController::CanRevive");
  return {};
}
int UIController::GetReviveCost() {
  NotBuilt("UIController::GetReviveCost");
  return {};
}
void UIController::ReviveOfferBarResponse(int) { NotBuilt("UIController::ReviveOfferBarResponse"); }
void UIController::SkipReviveTap() { NotBuilt("UIController::SkipReviveTap"); }

}  // namespace game
