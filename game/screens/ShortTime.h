#pragma once
#include <string>

#include "engine/scene/Component.h"
#include "game/Game.h"

namespace game {

// On the time of a small button: where "1d 14h" has no room, as in languages with long names for
// hours, it says "1d" only.
class ShortTime : public Component {
  COMPONENT(ShortTime, Component)
 protected:
  void OnLateUpdate() override;

 private:
  std::string shown_;  // what was measured last, and for which width
  float room_ = 0;
};

}  // namespace game
