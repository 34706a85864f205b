#include "game/store/subscriptions/SubscribeItemView.h"

#include "engine/core/Localisation.h"
#include "game/core/FormatText.h"
#include "game/core/KaltoGameUtils.h"
#include "game/store/ShopRefresh.h"
#include "game/store/SubscribeManager.h"
#include "game/store/subscriptions/SubscribeDescDialogController.h"

namespace game {

FIELDS(SubscribeItemView, _shopData, _titleText, _descInfoText, _3DayfreeButtonText, _coinInfoText,
       _catureInfoText, _breedInfoText, picInfos, _subscribeButton, _purchasedButton)
HANDLERS(SubscribeItemView, OnHelpPressed)

void SubscribeItemView::OnCreate() {
  _shopData->OnProductRefresh = [this](const KaltoNxoProductData& product, const std::string&) {
    UpdateInfo(KaltoGameUtils::GetPriceDisplay(&product));
  };
}

void SubscribeItemView::InitView(const SubscribeModel& model) {
  _model = &model;
  _titleText->SetText(Localisation::Term(model.titleKey));
  const size_t pictures = std::min(model.imageList.size(), picInfos.size());
  for (size_t i = 0; i < picInfos.size(); ++i) {
    picInfos[i]->object()->SetActive(i < pictures);
    if (i >= pictures) continue;
    picInfos[i]->SetSprite(model.imageList[i].Get());
    if (SceneObject* plus = picInfos[i]->object()->Find("Plus")) plus->SetActive(i + 1 < pictures);
  }
  const auto tell = [&](Text& text, SubscribePlusType type, const std::string& words) {
    text.object()->SetActive(model.IsSupoortAddType(type));
    text.SetText(words);
  };
  using Plus = SubscribePlusType;
  tell(*_coinInfoText, Plus::CoinPackage, "+" + std::to_string(model.GetCoinPackValue()));
  tell(*_catureInfoText, Plus::CatureAnimalTime,
       std::to_string(model.GetAddValueByType(Plus::CatureAnimalTime)) + "%");
  tell(*_breedInfoText, Plus::AddBreedingItem,
       "+" + std::to_string(model.GetAddValueByType(Plus::AddBreedingItem)));
  _shopData->purchaseId = model.subscribeId;
  _shopData->RequestProductInfo();
}
void SubscribeItemView::UpdateInfo(const std::string& price) {
  _descInfoText->SetText(_model->Describe(price));
  _3DayfreeButtonText->SetText(FormatTerm("Subscribe3DayFreeNote", {price}));
}

void SubscribeItemView::OnUpdate() {
  const bool runs = SubscribeManager::Instance()->HasActiveSubscribe(_model);
  _purchasedButton->SetActive(runs);
  _subscribeButton->SetActive(!runs);
}

void SubscribeItemView::OnHelpPressed() {
  if (auto* dialog = SubscribeManager::Instance()->subscribeDescDialogController())
    dialog->ShowSubscribeDescInfo(*_model);
}

}  // namespace game
