#pragma once
#include "game/Game.h"
#include "game/run/Area.h"

namespace game {

// Says on a button how many badges it brings.
class BadgeOnUI : public Component {
  COMPONENT(BadgeOnUI, Component)
 public:
  void SetupMap(Area area, int areaLevel);
};

}  // namespace game
