#include "game/store/subscriptions/SubscribeDetailsController.h"

#include "engine/core/Localisation.h"
#include "game/ads_analytics/Report.h"
#include "game/core/KaltoNumbersUtils.h"
#include "game/offers/EpicAniamlManager.h"
#include "game/platform/KaltoNxoUtils.h"
#include "game/screens/Shown.h"
#include "game/store/ShopRefresh.h"
#include "game/store/SubscribeManager.h"
#include "game/store/subscriptions/SubscribeCountdownUI.h"

namespace game {

FIELDS(SubscribeDetailsController, _lionButton, _lambButton, countdownUI, tipPanel)
HANDLERS(SubscribeDetailsController, OnSubscribeClick, OnSubscribeAnswer)

void SubscribeDetailsController::OnEnable() {
  if (_model) Offer(*_model);  // the language may be another one
}
void SubscribeDetailsController::InitView(const SubscribeModel& model) {
  Offer(model);
  Show(tipPanel, EpicAniamlManager::Instance()->IsEnable());
  _lionButton->SetInteractable(model.index != 1);
  _lambButton->SetInteractable(model.index != 2);
  Report("subscriptionDetailsShown", model.subscribeId);
}
void SubscribeDetailsController::OnUpdate() {
  SubscribeOfferView::OnUpdate();
  if (_model) countdownUI->UpdateView(_model);
}

void SubscribeDetailsController::OnSubscribeClick() {
  using engine::Localisation;
  KaltoNxoUtils::ShowAlert(Localisation::Term("subscribeConfirmTitle"),
                           Localisation::Term("subscribeConfirmInfo"),
                           Localisation::Term("dialogYes"), Localisation::Term("dialogNo"), "",
                           this, "OnSubscribeAnswer");
}
void SubscribeDetailsController::OnSubscribeAnswer(const std::string& reply) {
  if (KaltoNumbersUtils::ToInt(reply) > 0) _shopData->Purchase();
}

}  // namespace game
