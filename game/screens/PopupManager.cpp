#include "game/screens/PopupManager.h"

#include "engine/core/Log.h"
#include "game/ads_analytics/RunDistenceAnalytic.h"
#include "game/core/KaltoEventManager.h"
#include "game/core/KaltoLocalization.h"
#include "game/platform/KaltoSDKManager.h"
#include "game/platform/LoginManager.h"
#include "game/platform/PushMessageManager.h"
#include "game/store/PaymentManager.h"

namespace game {

FIELDS(PopupManager, popupList)

void PopupManager::OnCreate() {
  KaltoEventManager::Instance()->Register(KaltoEventKey::POPUP_CONTINUE, this,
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
  for (Popup& popup : popupList) {
    Log::Info("popup type:{},finish:{}", ToString(popup.type), popup.finish);
    if (popup.finish) continue;
    mPopup = &popup;
    Ask(tutorialComplete);
    while (!popup.finish) co_await NextFrame();
  }
}

void PopupManager::Ask(bool tutorialComplete) {
  if (mPopup->type == PopupType::Push) {
    if (tutorialComplete)
      PushMessageManager::Instance()->PushMessage(PushMessageManager::MessagePush_Day, 0);
    else
      mPopup->finish = true;
  } else if (!KaltoLocalization::IsChinaChannel()) {  // in China the shop's own login answers
    StartRoutine(FetchLostOrders());
    LoginManager::Instance()->Login(
        [self = Ref<PopupManager>(this), popup = mPopup](int resultCode) {
          LoginManager::Instance()->LoginPopupCallback(resultCode);
          if (self) popup->finish = true;
        },
        true);
  }
}

// What the last game has paid for would still be on sale.
Routine PopupManager::FetchLostOrders() {
  co_await Until([] { return KaltoSDKManager::HasNetwork(); });
  PaymentManager::Instance()->QueryLossOrder();
}

}  // namespace game
