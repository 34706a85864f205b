#pragma once
#include "game/airships/ZooAirshipRegular.h"

namespace game {

// The regular airship of players with the node progression.
class npsZooAirshipRegular : public ZooAirshipRegular {
  COMPONENT(npsZooAirshipRegular, ZooAirshipRegular)
 public:
  std::vector<WorldMeta*> GetAssignedWorlds() override;
};

}  // namespace game
