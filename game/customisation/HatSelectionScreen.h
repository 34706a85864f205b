#pragma once
#include <vector>

#include "engine/scene/SceneObject.h"
#include "game/customisation/CharacterEquipmentUIBase.h"

namespace engine {
class ScrollRect;
class Text;
}  // namespace engine

namespace game {

class GoodsPicture;
class HatButtonUI;
class HatDef;

// All hats in a row that a finger moves. The rider tries on the one in the middle; what the player
// hasn't won yet is a silhouette.
class HatSelectionScreen : public CharacterEquipmentUIBase {
  COMPONENT(HatSelectionScreen, CharacterEquipmentUIBase)
 public:
  void Show() override;
  void Hide() override;
  void EquipOnclick() override;
  void ScrollViewMoved();
  void CrossPromoButtonPressed();

 protected:
  void OnEnable() override;
  void OnDisable() override;

 private:
  struct HatListElement {
    Ref<HatDef> hatDef;
    Ref<SceneObject> instantiatedHatDef;  // its picture in the row
    int hatManagerIndex = -1;
  };
  void CreateHatList();
  static GoodsPicture& PictureOf(const HatListElement& element);
  int GetOrderedIndex(int hatIndex) const;  // its place in the row; the first one if it has none
  void CenterOn(int place);
  const HatListElement* Center() const;

  Vec3 playerPos{0};
  Needed<SceneObject> hatListRoot, hatListElementPrefab;
  Needed<Text> hatNameText, collectedCountText, tutorialText;
  Needed<ScrollRect> scrollRect;
  Needed<HatButtonUI> hatButtonUI;
  Ref<SceneObject> crossPromoButton;
  std::vector<HatListElement> hatElements;
  int startingHat = 0, currentCenterHat = -1;  // places in the row
};

}  // namespace game
