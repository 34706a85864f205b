#include "game/screens/PopupManager.h"

#include "engine/core/Log.h"
#include "game/ads_analytics/RunDistenceAnalytic.h"
#include "game/core/KaltoEventManager.h"
#include "game/core/KaltoLocalization.h"
#include "game/platform/LoginManager.h"
#include "game/platform/PushMessageManager.h"
#include "game/store/PaymentManager.h"

namespace game {

FIELDS(PopupManager, popupList)

void PopupManager::OnCreate() {
  KaltoEventManager::Instance()->Register(KaltoEventKey::POPUP_CONTINUE, this,
                                          &PopupManager::PopupContinue);
}

void PopupManager::OnDisable() {
  KaltoEventManager::Instance()->UnRegister(KaltoEventKey::POPUP_CONTINUE, this,
                                            &PopupManager::PopupContinue);
}

void PopupManager::PopupContinue() {
  if (mPopup) mPopup->finish = true;
}

void PopupManager::StartPopup(bool tutorialComplete) {
  if (tutorialComplete) RunDistenceAnalytic::Instance()->resetAttemptTime();
  StartRoutine(AskAll(tutorialComplete));
}

Routine PopupManager::AskAll(bool tutorialComplete) {
  for (size_t i = 0; i < popupList.size(); ++i) {
    Log::Info("popup type:{},finish:{}", ToString(popupList[i].type), popupList[i].finish);
    if (popupList[i].finish) continue;
    mPopup = &popupList[i];
    Ask(tutorialComplete);
    while (!popupList[i].finish) co_await NextFrame();
  }
  KaltoEventManager::Instance()->UnRegister(KaltoEventKey::POPUP_CONTINUE, this,
                                            &PopupManager::PopupContinue);
}

void PopupManager::Ask(bool tutorialComplete) {
  if (mPopup->type == PopupType::Push) {
    if (tutorialComplete)
      PushMessageManager::Instance()->PushMessage(PushMessageManager::MessagePush_Day, 0);
    else
      mPopup->finish = true;
  } else if (!KaltoLocalization::IsChinaChannel()) {  // there the shop's own login answers
    PaymentManager::Instance()->QueryLossOrder();
    LoginManager::Instance()->Login(
        [self = Ref<PopupManager>(this), popup = mPopup](int resultCode) {
          LoginManager::Instance()->LoginPopupCallback(resultCode);
          if (self) popup->finish = true;
        },
        true);
  }
}

}  // namespace game
