// The end of a run and its results.
#include "engine/core/Log.h"
#include "game/screens/UIController.h"

namespace game {

void UIController::EndGame() { NotBuilt("UIController::EndGame"); }
void UIController::HideEndGame() { NotBuilt("UIController::HideEndGame"); }
void UIController::Retry() { NotBuilt("UIController::Retry"); }
void UIController::ClearBars() { NotBuilt("UIController::ClearBars"); }
void UIController::RefreshMission() { NotBuilt("UIController::RefreshMission"); }

}  // namespace game
