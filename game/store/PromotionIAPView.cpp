#include "game/store/PromotionIAPView.h"

#include "engine/core/Localisation.h"
#include "game/core/economy/EconomyManager.h"
#include "game/screens/GoodsPicture.h"
#include "game/store/PaymentManager.h"
#include "game/store/ProductGoods.h"
#include "game/store/PromotionIAPManager.h"
#include "game/store/ShopRefresh.h"

namespace game {

FIELDS(PromotionIAPView, _titleTxt, _desTxt, _coinTxt, _infoImage, _coin, _buyButton, _purchased,
       _data)
HANDLERS(PromotionIAPView, OnExitPressed)

void PromotionIAPView::UpdateView(const PromotionIAPModel& model) {
  const bool isBundle = model.type == PromotionType::EpicBundle;
  std::string words;
  for (const std::string& key : model.describe)
    words +=
        (words.empty() ? "" : "\n") + std::string(isBundle ? "+ " : "") + Localisation::Term(key);
  _data->purchaseId = model.promotionIapId;
  _data->RequestProductInfo();
  _titleTxt->SetTerm(model.titleKey);
  _coin->SetActive(model.type != PromotionType::Text);
  _desTxt->object()->SetActive(isBundle);
  _desTxt->SetText(words);
  const int coins = ProductGoods::CoinsOf(model.promotionIapId);
  if (model.type == PromotionType::Text)
    _coinTxt->SetText(words);
  else if (coins > 0)
    _coinTxt->SetText("+" + Localisation::GroupedNumber(coins));
  if (!model.animal.empty())
    _infoImage->ShowAnimal(model.animal);
  else
    _infoImage->ShowThing(model.thing);
  UpdateButton();
}

void PromotionIAPView::UpdateButton() {
  const std::string& id = _data->purchaseId;
  const auto economy = EconomyManager::Instance();
  const bool owned = PaymentManager::IsEpicBundle(id) ? economy->IsPurchasedEpicBundle()
                                                      : economy->IsUnlockEpicAnimal(id);
  if (owned) PaymentManager::Instance()->UpdateStorePromotionVisibility(false, id);
  _buyButton->SetActive(!owned);
  _purchased->SetActive(owned);
}

void PromotionIAPView::OnExitPressed() { PromotionIAPManager::Instance()->PopView(); }

}  // namespace game
