#pragma once
#include "engine/scene/SceneObject.h"
#include "game/Game.h"

namespace game {

// Opens and closes the screens for lasso, hat and looks, where there are lassos.
class CharacterEquipmentSettingUI : public Component {
  COMPONENT(CharacterEquipmentSettingUI, Component)
 public:
  void Show(bool isTutorial);  // with the lesson about lassos, until it is over
  void Hide();
};

}  // namespace game
