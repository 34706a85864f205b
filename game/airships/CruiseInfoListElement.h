#pragma once
#include "engine/ui/Text.h"
#include "game/Game.h"

namespace game {

// A line of what a cruise brings.
class CruiseInfoListElement : public Component {
  COMPONENT(CruiseInfoListElement, Component)
 public:
  Needed<Text> label, amount;
};

}  // namespace game
