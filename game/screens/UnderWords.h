#pragma once
#include "game/screens/StepsAside.h"

namespace game {

// Out of sight while the guide speaks, whose words lie there.
class UnderWords : public StepsAside {
  COMPONENT(UnderWords, StepsAside)
 protected:
  bool IsAside() const override;
};

}  // namespace game
