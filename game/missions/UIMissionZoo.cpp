#include "game/missions/UIMissionZoo.h"

#include "game/ads_analytics/AdManager.h"
#include "game/missions/UIMissionView.h"
#include "game/screens/Hud.h"
#include "game/screens/UIController.h"

namespace game {

FIELDS(UIMissionZoo, settingView)

void UIMissionZoo::OnCreate() {
  if (SceneObject* list = object()->Find("SettingsView/MissionList"))
    missionView = list->Get<UIMissionView>();
}

void UIMissionZoo::Show() {
  if (isShown) return;
  isShown = true;
  settingView->SetActive(true);
  if (missionView) missionView->RefreshUI();
  AdManager::Instance()->ShowNativeAdvert(NativeAdTrigger::MissionUI);
}

void UIMissionZoo::Hide() {
  if (!isShown) return;
  isShown = false;
  settingView->SetActive(false);
  Hud::HideZoo(false);
  UIController::Instance()->InvokeAnimation(UIController::animTriggerMenu);
}

void UIMissionZoo::OnGameTransition() {
  Hide();
  object()->SetActive(false);
}

void UIMissionZoo::OnZooTransition() { object()->SetActive(true); }

}  // namespace game
