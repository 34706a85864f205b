#pragma once
#include "game/screens/StepsAside.h"

namespace game {

// Out of sight while the end of a run shows won hats and finished missions.
class UnderRewards : public StepsAside {
  COMPONENT(UnderRewards, StepsAside)
 protected:
  bool IsAside() const override;
};

}  // namespace game
