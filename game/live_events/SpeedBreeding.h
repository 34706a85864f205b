#pragma once
#include <string>

#include "engine/ui/Slider.h"
#include "engine/ui/Text.h"
#include "game/Game.h"

namespace game {

// Over the time of a pair whose baby comes faster: the same time, with arrows that run along.
class SpeedBreeding : public Component {
  COMPONENT(SpeedBreeding, Component)
 public:
  void Show(float progress, const std::string& left);

 private:
  Needed<Slider> filler;
  Needed<Text> time;
};

}  // namespace game
