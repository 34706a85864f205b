/*
 * Fills one row of the store's list from a subscription. Offer, of the base class, sets the name
 * and asks the shop for the price, while InitView lays out the pictures and the three benefit
 * texts. The help button uses the model that Offer has stored, so InitView has to run before a
 * press.
 */
#include "game/store/subscriptions/SubscribeItemView.h"

#include "engine/core/Localisation.h"
#include "game/store/SubscribeManager.h"
#include "game/store/subscriptions/SubscribeDescDialogController.h"

namespace game {

FIELDS(SubscribeItemView, _coinInfoText, _catureInfoText, _breedInfoText, picInfos)
HANDLERS(SubscribeItemView, OnHelpPressed)

void SubscribeItemView::InitView(const SubscribeModel& model) {
  Offer(model);
  const size_t pictures = std::min(model.imageList.size(), picInfos.size());
  // Goes over the picture slots, not the pictures: slots left over from a longer list are switched
  // off, and pictures beyond the last slot are dropped.
  for (size_t i = 0; i < picInfos.size(); ++i) {
    picInfos[i]->object()->SetActive(i < pictures);
    if (i >= pictures) continue;
    picInfos[i]->SetSprite(model.imageList[i].Get());
    // A plus joins a picture to the next one, so the last has none: of 3 pictures, slots 0 and 1
    // show it.
    if (SceneObject* plus = picInfos[i]->object()->Find("Plus")) plus->SetActive(i + 1 < pictures);
  }
  // The words are made even for a benefit that is missing; its number is then 0 and its text is
  // hidden.
  const auto tell = [&](Text& text, SubscribePlusType type, const std::string& words) {
    text.object()->SetActive(model.IsSupoortAddType(type));
    text.SetText(words);
  };
  using Plus = SubscribePlusType;
  tell(*_coinInfoText, Plus::CoinPackage,
       "+" + Localisation::GroupedNumber(model.GetCoinPackValue()));
  tell(*_catureInfoText, Plus::CatureAnimalTime,
       std::to_string(model.GetAddValueByType(Plus::CatureAnimalTime)) + "%");
  tell(*_breedInfoText, Plus::AddBreedingItem,
       "+" + std::to_string(model.GetAddValueByType(Plus::AddBreedingItem)));
}

void SubscribeItemView::OnHelpPressed() {
  if (auto* dialog = SubscribeManager::Instance()->subscribeDescDialogController())
    dialog->ShowSubscribeDescInfo(*_model);
}

}  // namespace game
