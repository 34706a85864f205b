#include "game/customisation/CharacterEquipmentSettingUI.h"

#include "game/ads_analytics/Report.h"
#include "game/ads_analytics/SwrveLassoConstants.h"
#include "game/customisation/LassoManager.h"
#include "game/customisation/LassoSelectUI.h"
#include "game/customisation/LassoTutorialController.h"
#include "game/customisation/PlayerCustomizer.h"
#include "game/run/Player.h"
#include "game/screens/Hud.h"
#include "game/screens/UIController.h"
#include "game/screens/UIPopupManager.h"

namespace game {

FIELDS(CharacterEquipmentSettingUI)

void CharacterEquipmentSettingUI::Show(bool isTutorial) {
  object()->SetActive(true);
  const auto lassos = LassoManager::Instance();
  Hud::HideZoo(true);
  UIController::Instance()->FinishScreenMoves();  // nothing of the zoo lies on the rider meanwhile
  lassos->isInitLassoMadel = true;
  lassos->lassoSelectUI->Show();
  lassos->lassoSelectUI->SelectUI(UIType::Lasso);
  if (!isTutorial || LassoTutorialController::IsComplete()) return;
  LassoTutorialController& lesson = lassos->lassoTutorialController();
  lassos->StartRoutine(lesson.LassoTutorial());  // this screen may close before the lesson ends
  lesson.SetLassoTutorialState(LassoTutorialState::HomeButton);
  Report("lassoLesson", SwrveLassoConstants::PV_TUTORIAL_LASSO_CLICK);
}

void CharacterEquipmentSettingUI::Hide() {
  const auto lassos = LassoManager::Instance();
  lassos->lassoSelectUI->CloseAllEquipmentUI();
  lassos->lassoSelectUI->Hide();
  object()->SetActive(false);
  Player::Instance()->transform()->SetRotation({1, 0, 0, 0});
  PlayerCustomizer::Instance()->SwitchToLasso(lassos->curLassoId);  // one was only tried on
  lassos->isInitLassoMadel = false;
  Hud::HideZoo(false);
  UIPopupManager::Instance()->ContinuePopupExecute();
}

}  // namespace game
