#pragma once
#include "engine/scene/SceneObject.h"
#include "game/Game.h"

namespace game {

// Tells that the space airship lacks energy.
class ZooAirshipSpaceUI_NoEnergyPanel : public Component {
  COMPONENT(ZooAirshipSpaceUI_NoEnergyPanel, Component)
 public:
  void Show();
};

}  // namespace game
