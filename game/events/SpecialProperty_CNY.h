#pragma once
#include "engine/scene/Component.h"
#include "game/Game.h"

namespace game {

// On templates that the event of the Chinese new year puts on the course: how they stand there,
// whatever the place says that they take.
class SpecialProperty_CNY : public Component {
  COMPONENT(SpecialProperty_CNY, Component)
 public:
  bool IsRandomRotate() const { return _randomRotate; }

 private:
  bool _randomRotate = false;  // turned by some quarters; otherwise not at all
};

}  // namespace game
