#pragma once
#include "game/airships/ZooAirshipSpace.h"

namespace game {

// The space airship of players with the node progression.
class npsZooAirshipSpace : public ZooAirshipSpace {
  COMPONENT(npsZooAirshipSpace, ZooAirshipSpace)
 public:
  std::vector<WorldMeta*> GetAssignedWorlds() override;
};

}  // namespace game
