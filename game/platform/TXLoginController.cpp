#include "game/platform/TXLoginController.h"

#include "engine/core/Log.h"
#include "engine/scene/World.h"
#include "game/core/KaltoLocalization.h"
#include "game/core/save/Cloud.h"
#include "game/core/save/DataManager.h"
#include "game/platform/KaltoDialogUI.h"

namespace game {

void TXLoginController::EnterStartScreen() {
  if (!Cloud::Provider().Storage.IsNeedMergeOldData())
    return AccountLoginController::EnterStartScreen();
  Log::Info("has old data");
  const auto text = KaltoLocalization::GetStringWithKey;
  KaltoDialogUI::ShowMessageDialog(text("Reminder"), text("MergeData"), text("Cancel"),
                                   text("Enter"), [self = Ref<TXLoginController>(this)](int code) {
                                     if (code == 0) return MergeOldData();
                                     KaltoDialogUI::OnBack(false);
                                     if (self) self->AccountLoginController::EnterStartScreen();
                                   });
}

void TXLoginController::MergeOldData() {
  DataManager::YieldDefaults();
  if (!Cloud::Provider().Storage.LoadCloudDefaultData(true, false)) return;
  Log::Info("merge local data");
  Cloud::Provider().Storage.Save();
  DataManager::DeleteData();
  World::LoadScene("GameScene");
}

void TXLoginController::LoginCallback(AccountEvent resultCode, const KaltoNxoUser* user) {
  Log::Info("TXLogin call gameLaunchLogin:{},resultCode:{}", ToString(gameLaunchLogin),
            ToString(resultCode));
  bool isOpen = false;
  if (resultCode == AccountEvent::Success && user) {
    Log::Info("TXlogin callback loginType:{}, ThirdLoginChannel:{},userId:{}",
              ToString(wechatLoginType()), ToString(user->thirdpartyChannel), user->userId);
    isOpen = OpenAccount(*user);
  } else if (resultCode == AccountEvent::NeedRealName) {
    LogoutCallback(AccountEvent::Success);
  } else {
    LoginFailed();
  }
  EndLogin(resultCode, user, isOpen);
}

}  // namespace game
