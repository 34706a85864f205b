#pragma once
#include "engine/animation/Animator.h"
#include "engine/ui/Text.h"
#include "game/Game.h"

namespace game {

// The generator at the stern of the space airship: it tells what energy a cruise brings.
class ZooAirshipSpace_EnergyGenerator : public Component {
  COMPONENT(ZooAirshipSpace_EnergyGenerator, Component)
 public:
  void ShowEnergyValue();

  Ref<Text> energyText;
  Ref<Animator> energyAnim;
};

}  // namespace game
