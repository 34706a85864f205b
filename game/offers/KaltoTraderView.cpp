#include "game/offers/KaltoTraderView.h"

#include "game/offers/TraderManager.h"
#include "game/offers/TraderOption.h"

namespace game {

FIELDS(KaltoTraderView, _allAnimalsTamed, _traderOptionList)

void KaltoTraderView::UpdateOfferVisuals() {
  const auto trader = TraderManager::Instance();
  const auto offers = trader->GetAnimalsOnOffer();
  for (size_t i = 0; i < _traderOptionList.size(); ++i)
    _traderOptionList[i]->SetOption(i < offers.size() ? offers[i] : nullptr);
  _allAnimalsTamed->SetActive(offers.empty());
  trader->CanAnalytic = false;
}

}  // namespace game
