#pragma once
#include <string>

#include "engine/scene/Component.h"
#include "game/Game.h"

namespace game {

// On the time of a small button: leaves out what has no room. In languages with long names for
// hours "1d 14h" becomes "1d".
class ShortTime : public Component {
  COMPONENT(ShortTime, Component)
 protected:
  void OnLateUpdate() override;

 private:
  int lines = 1;       // that it may take
  std::string shown_;  // what was measured last, and for which width
  float room_ = 0;
};

}  // namespace game
