/*
 * Shows or hides the advertising row, and on a touch notes the wanted subscription and sends the
 * player to the zoo.
 */
#include "game/store/subscriptions/SubscribeNotificationBarUI.h"

#include "engine/core/Localisation.h"
#include "engine/scene/SceneObject.h"
#include "game/ads_analytics/Report.h"
#include "game/run/GM.h"
#include "game/store/SubscribeManager.h"

namespace game {

FIELDS(SubscribeNotificationBarUI, notifyImage, notifyDesc)
HANDLERS(SubscribeNotificationBarUI, OnHandler)

void SubscribeNotificationBarUI::UpdateStatus(const SubscribeModel* model) {
  subscribeModel = model;
  const bool shown = model && !SubscribeManager::Instance()->HasActiveSubscribe(model);
  object()->SetActive(shown);
  if (!shown) return;
  notifyImage->SetSprite(model->image.Get());
  notifyDesc->SetText(Localisation::Term(model->notifyDesc));
  // The row can't be seen under an inactive parent, so the parent is switched on too. Hiding the
  // row leaves the parent as it is.
  transform()->parent()->object()->SetActive(true);
}

void SubscribeNotificationBarUI::OnHandler() {
  Report("subscriptionWanted");
  // Stored before the change to the zoo, so that it is there when the zoo asks for it.
  SubscribeManager::Instance()->notificationController.AddNotificationMedel(subscribeModel);
  GM::Instance()->TransitionGameToZoo();
}

}  // namespace game
