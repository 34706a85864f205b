#pragma once
#include "engine/scene/SceneObject.h"
#include "game/Game.h"

namespace game {

// Opens and closes the screens for lasso, hat and looks.
class CharacterEquipmentSettingUI : public Component {
  COMPONENT(CharacterEquipmentSettingUI, Component)
 public:
  void Show(bool isTutorial);
  void Hide();
};

}  // namespace game
