#include "game/offers/EpicCatAndDogPanel.h"

#include "game/ads_analytics/Report.h"
#include "game/ads_analytics/SwrveEpicCatDogConstants.h"
#include "game/offers/EpicAniamlManager.h"
#include "game/screens/Windows.h"

namespace game {

FIELDS(EpicCatAndDogPanel, goButton, greyGoButton)
HANDLERS(EpicCatAndDogPanel, OnBuyClick)

void EpicCatAndDogPanel::OnEnable() {
  const bool hasBoth = EpicAniamlManager::IsHasAllAnimal();
  goButton->SetActive(!hasBoth);
  greyGoButton->SetActive(hasBoth);
}
void EpicCatAndDogPanel::OnBuyClick() {
  Report("quietPet", SwrveEpicCatDogConstants::PK_SHOP_GO_CLICK, "1");
  Windows::Instance()->Open("EpicCatAndDogDetailsUI");
}

}  // namespace game
