#pragma once
#include "engine/scene/Component.h"
#include "engine/ui/Slider.h"
#include "engine/ui/Text.h"
#include "game/core/economy/ShownCount.h"

namespace game {

// Shows the energy as a number, a bar or both, and counts along when it changes.
class EnergyCounterUI : public Component {
  COMPONENT(EnergyCounterUI, Component)
 protected:
  void OnEnable() override;
  void OnUpdate() override;

 private:
  void Show();
  Ref<Text> energyText;
  Ref<Slider> energySlider;
  ShownCount energyShown;
};

}  // namespace game
