#pragma once
#include <vector>

#include "engine/scene/SceneObject.h"
#include "game/customisation/CharacterEquipmentUIBase.h"

namespace engine {
class Image;
}

namespace game {

// The arrows between the screens for lasso, hat and looks.
class LassoSelectUI : public Component {
  COMPONENT(LassoSelectUI, Component)
 public:
  void Init() { InitUIBases(); }
  void SelectUI(UIType type);
  void LeftArrowOnClick() { Step(-1); }
  void RightArrowOnClick() { Step(1); }
  void CloseAllEquipmentUI();
  void Show() { object()->SetActive(true); }
  void Hide() { object()->SetActive(false); }

 protected:
  void OnCreate() override { InitUIBases(); }

 private:
  void InitUIBases();
  void Step(int by);
  void ShowCurrent();

  Needed<SceneObject> leftArrow, rightArrow;
  Needed<Image> iconImage;
  std::vector<Ref<CharacterEquipmentUIBase>> characterEquipmentUIBases;  // by their type
  int curIndex = 0;
};

}  // namespace game
