#include "game/customisation/LassoTutorialController.h"

#include "game/core/Auto.h"
#include "game/core/save/Cloud.h"
#include "game/customisation/LassoManager.h"
#include "game/customisation/LassoRewardScreenUI.h"
#include "game/customisation/LassoSelectionButtonUI.h"
#include "game/customisation/LassoSelectionScreenUI.h"
#include "game/screens/InputBlocker.h"
#include "game/screens/TutorialController.h"
#include "game/screens/TutorialTextBox.h"
#include "game/screens/UIController.h"
#include "game/screens/Windows.h"

namespace game {
namespace {

CloudInt& Record() {  // how far the player came
  static CloudInt record{"lassoTutorialState", PersistenceType::HighestAndLatest};
  return record;
}
constexpr const char* kWords = "OpenLassoGet";

}  // namespace

bool LassoTutorialController::IsComplete() {
  return Record() >= static_cast<int>(LassoTutorialState::LassoTutorialcomplete);
}

void LassoTutorialController::SetLassoTutorialState(LassoTutorialState state) {
  if (!isOpenTutorial) return;
  lassoTutorialState = state;
  Record() = static_cast<int>(state);
  Cloud::Provider().Storage.Save();
}

Routine LassoTutorialController::LassoTutorial() {
  const auto lassos = LassoManager::Instance();
  if (!lassos->IsEnable() || IsComplete() || isOpenTutorial) co_return;
  isOpenTutorial = true;
  lassoTutorialState = LassoTutorialState::HomeButton;
  const auto isInFront = [&] {  // neither news nor another page, nor the shop
    return !Windows::Instance()->IsAnyOpen() && !lassos->lassoRewardScreenUI()->IsActive() &&
           lassos->lassoSelectionScreenUI->object()->activeInHierarchy() &&
           !UIController::Instance()->isShopShowing;
  };
  do co_await Auto::WaitUnscaledTime(0.5f);
  while (lassos->isInitLassoMadel && !isInFront());
  if (!lassos->isInitLassoMadel) {
    isOpenTutorial = false;
    co_return;
  }
  const auto words = TutorialController::Instance()->tutorialTextBox;
  const auto& blocker = UIController::Instance()->inputBlocker;
  const auto buttons = lassos->lassoSelectionScreenUI->lassoSelectionButtonUI;
  if (words) words->ShowTextBox(kWords, true);
  buttons->ShowGetFreeLassoButton();
  if (blocker) blocker->BlockInputExcept(buttons->button_Get_Free->transform()->AsRect(), true);
  while (lassoTutorialState < LassoTutorialState::GetBttton && lassos->isInitLassoMadel)
    co_await Auto::WaitUnscaledTime(0.1f);
  if (blocker) blocker->ReOpenInput();
  if (words) words->HideTextBox(kWords, "");
  buttons->button_Get_Free->SetActive(false);
  while (lassoTutorialState < LassoTutorialState::GetLasso && lassos->isInitLassoMadel)
    co_await Auto::WaitUnscaledTime(0.2f);
  isOpenTutorial = false;
}

}  // namespace game
