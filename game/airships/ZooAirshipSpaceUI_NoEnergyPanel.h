#pragma once
#include "engine/scene/SceneObject.h"
#include "game/Game.h"

namespace game {

// Tells that there is no energy for a run in space, and what can be done about it.
class ZooAirshipSpaceUI_NoEnergyPanel : public Component {
  COMPONENT(ZooAirshipSpaceUI_NoEnergyPanel, Component)
 public:
  void Show();
  void Hide();
  void UIResponse_Close();
  void UIResponse_SwitchZoo();  // to the airship whose runs cost none
};

}  // namespace game
