#pragma once
#include "game/core/Singleton.h"

namespace game {

// The light, sky and fog of each world and airship.
class WorldLightController : public Singleton<WorldLightController> {
  COMPONENT(WorldLightController, Singleton<WorldLightController>)
 public:
  void SwitchLights(int area);  // -1: the zoo
};

}  // namespace game
