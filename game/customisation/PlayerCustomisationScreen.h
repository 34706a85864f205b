#pragma once
#include "engine/scene/SceneObject.h"
#include "game/customisation/CharacterEquipmentUIBase.h"

namespace game {

// The rider's gender, skin and clothes; the costume can be taken off to see them.
class PlayerCustomisationScreen : public CharacterEquipmentUIBase {
  COMPONENT(PlayerCustomisationScreen, CharacterEquipmentUIBase)
 public:
  void UICallback_SkinForward();
  void UICallback_SkinBackward();
  void UICallback_ClothesForward();
  void UICallback_ClothesBackward();
  void UICallback_MakeMale();
  void UICallback_MakeFemale();
  void UICallback_ToggleOutfit();

 protected:
  void OnEnable() override;
  void OnDisable() override;

 private:
  void ShowOutfit(bool show);
  void SwitchClothes(bool goRight);
  void UpdateGenderVisuals();

  Needed<SceneObject> maleButton, femaleButton, maleInactiveButton, femaleInactiveButton;
  Needed<SceneObject> costumeHideButton, costumeShowButton, costumeControl;
  bool showOutfit = true;
  int outfitIdx = 0;  // the hat with its costume that the rider wears
};

}  // namespace game
