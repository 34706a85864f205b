/*
 * Shows a subscription's name at once and its price texts when the shop answers. Offer starts the
 * request, the callback from OnCreate passes the price to UpdateInfo, and OnUpdate keeps the
 * buttons in step with the purchase.
 */
#include "game/store/subscriptions/SubscribeOfferView.h"

#include "engine/core/Localisation.h"
#include "engine/ui/Text.h"
#include "game/core/FormatText.h"
#include "game/core/KaltoGameUtils.h"
#include "game/store/ShopRefresh.h"
#include "game/store/SubscribeManager.h"

namespace game {

FIELDS(SubscribeOfferView, _shopData, _titleText, _descInfoText, _3DayfreeButtonText,
       _subscribeButton, _purchasedButton)

void SubscribeOfferView::OnCreate() {
  _shopData->OnProductRefresh = [this](const KaltoNxoProductData& product, const std::string&) {
    UpdateInfo(KaltoGameUtils::GetPriceDisplay(&product));
  };
}
void SubscribeOfferView::Offer(const SubscribeModel& model) {
  // The model and purchaseId are set before the request, since UpdateInfo reads _model as soon as
  // an answer comes.
  _model = &model;
  _titleText->SetText(Localisation::Term(model.titleKey));
  _shopData->purchaseId = model.subscribeId;
  _shopData->RequestProductInfo();
}
void SubscribeOfferView::UpdateInfo(const std::string& price) {
  _descInfoText->SetText(_model->Describe(price));
  _3DayfreeButtonText->SetText(FormatTerm("Subscribe3DayFreeNote", {price}));
}
// Asks anew at every update, so a purchase or an expiry changes the buttons without any message to
// this view.
void SubscribeOfferView::OnUpdate() {
  if (!_model) return;
  const bool runs = SubscribeManager::Instance()->HasActiveSubscribe(_model);
  _purchasedButton->SetActive(runs);
  _subscribeButton->SetActive(!runs);
  _3DayfreeButtonText->object()->SetActive(!runs);
}

}  // namespace game
