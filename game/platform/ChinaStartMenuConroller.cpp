#include "game/platform/ChinaStartMenuConroller.h"

#include "engine/scene/World.h"
#include "engine/ui/Text.h"
#include "engine/ui/Toggle.h"
#include "game/ads_analytics/ChinaHomeAnalyticConstants.h"
#include "game/ads_analytics/Report.h"
#include "game/core/GamePrefabsLoader.h"
#include "game/core/KaltoEventManager.h"
#include "game/core/KaltoLocalization.h"
#include "game/core/online/OnlineParameter.h"
#include "game/platform/AntiAddictionManager.h"
#include "game/platform/ChannelLoginManager.h"
#include "game/platform/ChinaUIManager.h"
#include "game/platform/KaltoDelegateManager.h"
#include "game/platform/KaltoNxoUtils.h"
#include "game/platform/KaltoSDKManager.h"
#include "game/platform/LoginManager.h"
#include "game/platform/PrivacyPolicyManager.h"
#include "game/run/GM.h"
#include "game/screens/SettingsScreen.h"
#include "game/screens/StartScreenManager.h"
#include "game/screens/UIController.h"
#include "game/screens/UIControllerManager.h"
#include "game/store/PaymentManager.h"
#include "game/zoo/ZooManager.h"

namespace game {

FIELDS(ChinaStartMenuConroller, root, aboutObj, helpObj, productionGroupObj, disclaimerObj,
       mregameObj, versionObj, agreeToggle)
HANDLERS(ChinaStartMenuConroller, StartGame, OnAgreePrivacyChange, ShowSittingMenu, ShowMoreGames,
         ShowAbout, ShowHelp, ShowProductionGroup, MenuBackPressed, QuitGame)

void ChinaStartMenuConroller::OnCreate() {
  KaltoEventManager::Instance()->Register(KaltoEventKey::REFRESH_PRIVACY_STATE, this,
                                          &ChinaStartMenuConroller::RefreshAgreeToggleState);
  RefreshAgreeToggleState();
  Transform* hud = UIController::Instance()->transform()->Find("CANVAS/HUD");
  if (const SceneObject* made = GamePrefabsLoader::LoadUiPrefabs("China/SittingScreen", hud)) {
    settingsScreen = made->Get<SettingsScreen>();
    settingsScreen->SetPreviousScreen(object());
  }
  for (const char* screen : {"SettingScreen/options", "MenuScreen/options"})
    GamePrefabsLoader::LoadUiPrefabs("China/PrivacyPolicyView", hud->Find(screen));
  versionObj->SetText(KaltoNxoUtils::getVersionName());
  disclaimerObj->SetActive(KaltoLocalization::ChannelCode() == KaltoLocalization::CHANNEL_CT);
  mregameObj->SetActive(IsSupportMoreGame());
  if (OnlineParameter::IsContantEnable()) return;
  for (const char* contact : {"content4", "content5"})
    aboutObj->Find(std::string("Scroll View/Viewport/Content/") + contact)->SetActive(false);
}

void ChinaStartMenuConroller::OnDestroy() {
  KaltoEventManager::Instance()->UnRegister(KaltoEventKey::REFRESH_PRIVACY_STATE, this,
                                            &ChinaStartMenuConroller::RefreshAgreeToggleState);
}

// ---- the player's agreement

void ChinaStartMenuConroller::RefreshAgreeToggleState() {
  agreeToggle->SetWithoutCall(PrivacyPolicyManager::HasAgreePrivacyPolicy());
}
void ChinaStartMenuConroller::OnAgreePrivacyChange(bool select) {
  PrivacyPolicyManager::SetHasAgreePrivacyPolicy(select);
}

// ---- into the game

void ChinaStartMenuConroller::StartGame() {
  if (!PrivacyPolicyManager::HasAgreePrivacyPolicy())
    return PrivacyPolicyManager::Instance()->ShowPrivacyPolicyUI();
  // Without the publisher's services nobody can log in, nor buy anything.
  if (KaltoDelegateManager::IsWhitePackage()) return EnterGame();
  const auto minors = AntiAddictionManager::Instance();
  if (!ChannelLoginManager::IsEnableLoginUI()) {
    if (!ChannelLoginManager::IsNeedLogin()) return EnterGame();
    if (!KaltoSDKManager::HasNetwork()) {
      if (ChannelLoginManager::IsForceLogin())
        return KaltoEventManager::Instance()->PostNotify(KaltoEventKey::SHOW_NETWORK_ERROR_DIALOG);
      KaltoEventManager::Instance()->PostNotify(KaltoEventKey::POPUP_CONTINUE);
      minors->SetInGameState(InGameState::Offline);
      return EnterGame();
    }
    if (!LoginManager::IsLogin()) return ChannelLoginManager::Instance()->Login(nullptr, true);
  }
  isStarting_ = true;
  if (minors->IsIndentifyUserFinish())
    EnterGame();
  else
    minors->IndentifyUser(nullptr);
}

// On a screen for logins the player has yet to press start; where it was pressed already, once is
// enough.
void ChinaStartMenuConroller::OnIndentified() {
  if (isStarting_ || !ChannelLoginManager::IsEnableLoginUI()) EnterGame();
}

void ChinaStartMenuConroller::EnterGame() {
  object()->SetActive(false);
  if (ChinaUIManager::Instance()->GetTutorialComplete())
    StartScreenManager::Instance()->StartGame();
  else
    GM::Instance()->TransitionToGame();
  Report("startMenuPressed", ChinaHomeAnalyticConstants::Start);
  if (!onceLossOrder && ZooManager::Instance()->AnimalCountTotal() > 1) {
    onceLossOrder = true;
    PaymentManager::Instance()->QueryLossOrder();
  }
  AntiAddictionManager::Instance()->PopupAntiAddictionUI(false);  // what was not read to its end
}

// ---- the other buttons

bool ChinaStartMenuConroller::IsSupportMoreGame() {
  return !KaltoLocalization::IsUnicomChannel() && KaltoNxoUtils::SwitchMoreGame() &&
         OnlineParameter::IsMoreGameEnable();
}

void ChinaStartMenuConroller::ShowPage(const Ref<SceneObject>& page, const char* analytics) {
  root->SetActive(false);
  page->SetActive(true);
  Report("startMenuPressed", analytics);
}
void ChinaStartMenuConroller::ShowAbout() { ShowPage(aboutObj, ChinaHomeAnalyticConstants::About); }
void ChinaStartMenuConroller::ShowHelp() { ShowPage(helpObj, ChinaHomeAnalyticConstants::Help); }
void ChinaStartMenuConroller::ShowProductionGroup() {
  object()->SetActive(true);
  for (const auto& page : {root.get(), aboutObj.get(), helpObj.get()}) page->SetActive(false);
  productionGroupObj->SetActive(true);
}
void ChinaStartMenuConroller::MenuBackPressed() {
  for (const auto& page : {aboutObj.get(), helpObj.get(), productionGroupObj.get()})
    page->SetActive(false);
  root->SetActive(true);
}

void ChinaStartMenuConroller::ShowSittingMenu() {
  if (!settingsScreen) return;
  settingsScreen->ShowSteering();
  settingsScreen->object()->SetActive(true);
  object()->SetActive(false);
  settingsScreen->ShowSettingLogoutButton();
}

void ChinaStartMenuConroller::ShowMoreGames() {
  KaltoNxoUtils::ShowMoreGame();
  Report("startMenuPressed", ChinaHomeAnalyticConstants::MoreGame);
}
void ChinaStartMenuConroller::QuitGame() {
  UIControllerManager::Instance()->QuitGame();
  Report("startMenuPressed", ChinaHomeAnalyticConstants::QuitGame);
}

}  // namespace game
