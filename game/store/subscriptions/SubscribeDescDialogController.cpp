#include "game/store/subscriptions/SubscribeDescDialogController.h"

#include "engine/scene/SceneObject.h"
#include "game/screens/UIPopupManager.h"
#include "game/store/subscriptions/SubscribeDescDialogContent.h"

namespace game {

FIELDS(SubscribeDescDialogController, _subscribeDescInfo, _subscribeSuccessInfo)
HANDLERS(SubscribeDescDialogController, CloseClick)

void SubscribeDescDialogController::ShowSubscribeDescInfo(const SubscribeModel& model) {
  ShowDialogContent(*_subscribeDescInfo, model);
}
void SubscribeDescDialogController::ShowSubscribeSuccessInfo(const SubscribeModel& model) {
  ShowDialogContent(*_subscribeSuccessInfo, model);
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
  // The screen on which it was bought may have been one of the queue's.
  UIPopupManager::Instance()->ContinuePopupExecute();
}

}  // namespace game
