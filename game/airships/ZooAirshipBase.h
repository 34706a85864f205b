#pragma once
#include "engine/scene/Transform.h"
#include "game/Game.h"

namespace game {

class ZooAirshipCannon;

// The airship that carries the zoo.
class ZooAirshipBase : public Component {
  COMPONENT(ZooAirshipBase, Component)
 public:
  Ref<ZooAirshipCannon> cannonInstance;
  Ref<Transform> zooTarget;  // the cameras' point
};

}  // namespace game
