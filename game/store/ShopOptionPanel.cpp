#include "game/store/ShopOptionPanel.h"

#include "engine/core/Localisation.h"
#include "game/core/economy/EconomyManager.h"
#include "game/screens/GoodsPicture.h"
#include "game/screens/UIColor.h"
#include "game/store/PayGroup.h"
#include "game/store/PaymentManager.h"

namespace game {

FIELDS(ShopOptionPanel, Img, frame, HeaderText, Details, extraText, payGroup)

static std::string TextOf(const std::string& text, const std::string& term) {
  return text.empty() && !term.empty() ? Localisation::Term(term) : text;
}

void ShopOptionPanel::RefreshView(const ShopModel& model) {
  shopModel = model;
  payGroup->RefreshPayGroup(model.Id);
  Img->Show(model.ImgName);
  if (!model.optionColor.empty()) frame->SetColor(model.optionColor);
  HeaderText->SetText(TextOf(model.Name, model.nameKey));
  Details->SetText(TextOf(model.Desc, model.descKey));
  extraText->SetText(model.extraValue);
  extraText->transform()->parent()->object()->SetActive(!model.extraValue.empty());
  RefreshCoinView();
}

void ShopOptionPanel::RefreshCoinView() {
  const int amount = shopModel.type == ShopType::Coin
                         ? EconomyManager::Instance()->GetCoinPackValue(shopModel.Id)
                     : shopModel.type == ShopType::Energy
                         ? PaymentManager::Instance()->getProductAmount(shopModel.Id)
                         : 0;
  if (amount > 0) Details->SetText("+" + Localisation::GroupedNumber(amount));
}

}  // namespace game
