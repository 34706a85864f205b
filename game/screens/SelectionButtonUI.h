#pragma once
#include "engine/scene/Component.h"
#include "game/Game.h"

namespace engine {
class Button;
}

namespace game {

class CharacterEquipmentUIBase;

// The buttons below a list of hats or lassos; they work on the screen that they stand in.
class SelectionButtonUI : public Component {
  COMPONENT(SelectionButtonUI, Component)
 public:
  Ref<Button> backButton, equipButton, enterButton;

 protected:
  void OnStart() override;
  Ref<CharacterEquipmentUIBase> characterEquipmentUIBase;
};

}  // namespace game
