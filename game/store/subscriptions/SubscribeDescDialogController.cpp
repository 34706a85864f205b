#include "game/store/subscriptions/SubscribeDescDialogController.h"

#include "engine/scene/SceneObject.h"
#include "game/core/KaltoEventManager.h"
#include "game/screens/UIPopupManager.h"
#include "game/store/subscriptions/SubscribeDescDialogContent.h"
#include "game/zoo/BreedingManagerUI.h"

namespace game {

FIELDS(SubscribeDescDialogController, _subscribeDescInfo, _subscribeSuccessInfo)
HANDLERS(SubscribeDescDialogController, CloseClick)

void SubscribeDescDialogController::ShowSubscribeDescInfo(const SubscribeModel& model) {
  ShowDialogContent(*_subscribeDescInfo, model);
}
void SubscribeDescDialogController::ShowSubscribeSuccessInfo(const SubscribeModel& model) {
  ShowDialogContent(*_subscribeSuccessInfo, model);
  TellShown(true);
}
void SubscribeDescDialogController::TellShown(bool on) {
  if (const auto breeding = BreedingManagerUI::Instance()) breeding->ShowBaby(!on);
  KaltoEventManager::Instance()->PostNotify(on ? KaltoEventKey::SUBSCRIBE_DIALOG_SHOW
                                               : KaltoEventKey::SUBSCRIBE_DIALOG_HIDE);
}
void SubscribeDescDialogController::ShowDialogContent(SubscribeDescDialogContent& content,
                                                      const SubscribeModel& model) {
  for (SubscribeDescDialogContent* page : {_subscribeDescInfo.get(), _subscribeSuccessInfo.get()})
    page->object()->SetActive(page == &content);
  object()->SetActive(true);
  content.UpdateView(model);
}
void SubscribeDescDialogController::CloseClick() {
  object()->SetActive(false);
  TellShown(false);
  // The screen on which it was bought may have been one of the queue's.
  UIPopupManager::Instance()->ContinuePopupExecute();
}

}  // namespace game
