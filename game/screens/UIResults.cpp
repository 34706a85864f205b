#include "game/screens/UIResults.h"

#include "game/progression/BoostedRunManager.h"
#include "game/run/AnimalCaptureController.h"
#include "game/run/GM.h"
#include "game/screens/UIController.h"

namespace game {

FIELDS(UIResults, uiBoostRoot, uiBoostTicketCount, uiBoostEnabled, uiBoostDisabled)
HANDLERS(UIResults, UICallback_AnimalRename, UICallback_SelfieBegin, UICallback_SelfieEnd,
         UICallback_SelfieEndZoo, UICallback_Share, UICallback_Retry, UICallback_GameToZoo,
         UICallback_ToggleBoost)

void UIResults::OnEnable() {
  const auto boost = BoostedRunManager::Instance();
  uiBoostRoot->SetActive(boost->TicketCount() > 0 && ShouldShowBoostPanel());
  uiBoostTicketCount->SetText(std::to_string(boost->TicketCount()));
  ShowBoost(boost->IsBoostActive());
}

bool UIResults::ShouldShowBoostPanel() const {
  return BoostedRunManager::Instance()->IsUnlocked() &&
         GM::Instance()->activeWorldState() == ActiveWorldState::Normal &&
         AnimalCaptureController::Instance()->currentState == CaptureState::none;
}

void UIResults::ShowBoost(bool on) {
  uiBoostEnabled->SetActive(on);
  uiBoostDisabled->SetActive(!on);
}

void UIResults::UICallback_ToggleBoost() {
  const auto boost = BoostedRunManager::Instance();
  const bool on = !boost->IsBoostActive();
  boost->SetBoostState(on);
  ShowBoost(on);
  UIController::Instance()->InvokeAnimation(on && boost->TicketCount() > 0
                                                ? UIController::animTriggerGameEndBoosted
                                                : UIController::animTriggerGameEnd);
}

void UIResults::UICallback_AnimalRename() { AnimalCaptureController::Instance()->RenameButton(); }
void UIResults::UICallback_SelfieBegin() { AnimalCaptureController::Instance()->TakeSelfie(); }
void UIResults::UICallback_SelfieEnd() { AnimalCaptureController::Instance()->FinishCapture(); }
void UIResults::UICallback_SelfieEndZoo() {
  AnimalCaptureController::Instance()->FinishCaptureZoo();
}
void UIResults::UICallback_Share() { UIController::Instance()->Share(); }
void UIResults::UICallback_Retry() { GM::Instance()->Retry(); }
void UIResults::UICallback_GameToZoo() { GM::Instance()->TransitionGameToZoo(); }

}  // namespace game
