#include "game/customisation/PlayerCustomisationScreen.h"

#include "game/customisation/HatManager.h"
#include "game/customisation/PlayerCustomizer.h"

namespace game {

FIELDS(PlayerCustomisationScreen, maleButton, femaleButton, maleInactiveButton,
       femaleInactiveButton, costumeHideButton, costumeShowButton, costumeControl)
HANDLERS(PlayerCustomisationScreen, UICallback_SkinForward, UICallback_SkinBackward,
         UICallback_ClothesForward, UICallback_ClothesBackward, UICallback_MakeMale,
         UICallback_MakeFemale, UICallback_ToggleOutfit)

void PlayerCustomisationScreen::OnEnable() {
  Base::OnEnable();
  outfitIdx = PlayerCustomizer::Instance()->hatIndex();
  ShowOutfit(showOutfit);
  UpdateGenderVisuals();
}
void PlayerCustomisationScreen::OnDisable() {
  Base::OnDisable();
  if (PlayerCustomizer::InstanceExists()) ShowOutfit(true);
}

void PlayerCustomisationScreen::ShowOutfit(bool show) {
  const int bare = HatManager::Instance()->noHatIdx;
  costumeControl->SetActive(outfitIdx != bare);
  PlayerCustomizer::Instance()->TryOn(show ? outfitIdx : bare, false);
  costumeHideButton->SetActive(show);
  costumeShowButton->SetActive(!show);
}
void PlayerCustomisationScreen::UICallback_ToggleOutfit() {
  showOutfit = !showOutfit;
  ShowOutfit(showOutfit);
}

void PlayerCustomisationScreen::UpdateGenderVisuals() {
  const bool male = PlayerCustomizer::Instance()->isMale;
  femaleButton->SetActive(male);
  maleInactiveButton->SetActive(male);
  maleButton->SetActive(!male);
  femaleInactiveButton->SetActive(!male);
}
void PlayerCustomisationScreen::UICallback_MakeMale() {
  PlayerCustomizer::Instance()->SwitchGender(true);
  UpdateGenderVisuals();
  ShowOutfit(showOutfit);
}
void PlayerCustomisationScreen::UICallback_MakeFemale() {
  PlayerCustomizer::Instance()->SwitchGender(false);
  UpdateGenderVisuals();
  ShowOutfit(showOutfit);
}

void PlayerCustomisationScreen::UICallback_SkinForward() {
  PlayerCustomizer::Instance()->SwitchSkin(true);
  ShowOutfit(showOutfit);
}
void PlayerCustomisationScreen::UICallback_SkinBackward() {
  PlayerCustomizer::Instance()->SwitchSkin(false);
  ShowOutfit(showOutfit);
}
void PlayerCustomisationScreen::SwitchClothes(bool goRight) {
  PlayerCustomizer::Instance()->SwitchClothes(goRight);
  ShowOutfit(showOutfit);
}
void PlayerCustomisationScreen::UICallback_ClothesForward() { SwitchClothes(true); }
void PlayerCustomisationScreen::UICallback_ClothesBackward() { SwitchClothes(false); }

}  // namespace game
