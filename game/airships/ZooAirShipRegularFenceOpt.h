#pragma once
#include <vector>

#include "engine/scene/SceneObject.h"
#include "game/Game.h"

namespace game {

// Fences for weak devices, level for level.
class ZooAirShipRegularFenceOpt : public Component {
  COMPONENT(ZooAirShipRegularFenceOpt, Component)
 public:
  std::vector<Ref<SceneObject>> fencePrefabs;
};

}  // namespace game
