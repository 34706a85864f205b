#pragma once
#include "engine/scene/Component.h"
#include "game/Game.h"

namespace game {

// Base of the screens where the player picks a hat, a lasso or a look.
class CharacterEquipmentUIBase : public Component {
  COMPONENT(CharacterEquipmentUIBase, Component)
 public:
  void BackOnclick();
  void EquipOnclick();
  void EnterOnclick();
};

}  // namespace game
