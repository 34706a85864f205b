#include "game/events/CNYGiftExchangeItemView.h"

#include "engine/core/Localisation.h"
#include "engine/ui/Text.h"
#include "game/core/FormatText.h"
#include "game/customisation/HatManager.h"
#include "game/events/CNYGiftExchangeView.h"
#include "game/screens/GoodsPicture.h"
#include "game/screens/Windows.h"

namespace game {

FIELDS(CNYGiftExchangeItemView, nameTxt, costTxt, grayTxt, modeNode, exchangeBtn, exchangedBtn)
HANDLERS(CNYGiftExchangeItemView, OnExchangeClick)

void CNYGiftExchangeItemView::UpdateView(const CNYGiftExchangeModel& row) {
  _model = row;
  nameTxt->SetText(row.name());
  costTxt->SetText(std::to_string(row.cost));
  if (row.type == CNYGiftType::animal)
    modeNode->ShowAnimal(row.modelID);
  else
    modeNode->ShowThing(HatManager::kTemplates + row.modelID);
}

void CNYGiftExchangeItemView::RefreshView() {
  const bool canExchange = _model.IsUnlock() && !_model.IsAlreadyHas() && _model.IsEnoughCost();
  exchangeBtn->SetActive(canExchange);
  exchangedBtn->SetActive(!canExchange);
  grayTxt->SetText(!_model.IsUnlock()      ? FormatTerm("CNYUnlockTips", {_model.unlockLevel})
                   : _model.IsAlreadyHas() ? Localisation::Term("CNYAlreadyHas")
                                           : Localisation::Term("CNYExchange"));
}

// The rider shows the hat, or the airship the animal.
void CNYGiftExchangeItemView::OnExchangeClick() {
  _model.ExchangeGift();
  Windows::Instance()->CloseFront();
}

}  // namespace game
