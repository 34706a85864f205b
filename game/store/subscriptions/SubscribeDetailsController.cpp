#include "game/store/subscriptions/SubscribeDetailsController.h"

#include "engine/core/Localisation.h"
#include "game/ads_analytics/Report.h"
#include "game/core/FormatText.h"
#include "game/core/KaltoGameUtils.h"
#include "game/core/KaltoNumbersUtils.h"
#include "game/offers/EpicAniamlManager.h"
#include "game/platform/KaltoNxoUtils.h"
#include "game/screens/Shown.h"
#include "game/store/ShopRefresh.h"
#include "game/store/SubscribeManager.h"
#include "game/store/subscriptions/SubscribeCountdownUI.h"

namespace game {

FIELDS(SubscribeDetailsController, _shopData, _titleText, _descInfoText, _3DayfreeButtonText,
       _lionButton, _lambButton, _subscribeButton, _purchasedButton, countdownUI, tipPanel)
HANDLERS(SubscribeDetailsController, OnSubscribeClick, OnSubscribeAnswer)

void SubscribeDetailsController::OnCreate() {
  _shopData->OnProductRefresh = [this](const KaltoNxoProductData& product, const std::string&) {
    UpdateInfo(KaltoGameUtils::GetPriceDisplay(&product));
  };
}
void SubscribeDetailsController::OnEnable() {
  if (_model) _shopData->RequestProductInfo();
}

void SubscribeDetailsController::InitView(const SubscribeModel& model) {
  _model = &model;
  Show(tipPanel, EpicAniamlManager::Instance()->IsEnable());
  _shopData->purchaseId = model.subscribeId;
  _shopData->RequestProductInfo();
  Report("subscriptionDetailsShown", model.subscribeId);
}
void SubscribeDetailsController::UpdateInfo(const std::string& price) {
  _titleText->SetText(Localisation::Term(_model->titleKey));
  _descInfoText->SetText(_model->Describe(price));
  _3DayfreeButtonText->SetText(FormatTerm("Subscribe3DayFreeNote", {price}));
  _lionButton->SetInteractable(_model->index != 1);
  _lambButton->SetInteractable(_model->index != 2);
}

void SubscribeDetailsController::OnUpdate() {
  if (!_model) return;
  const bool runs = SubscribeManager::Instance()->HasActiveSubscribe(_model);
  _purchasedButton->SetActive(runs);
  _subscribeButton->SetActive(!runs);
  countdownUI->UpdateView(_model);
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
