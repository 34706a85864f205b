#pragma once
#include "game/screens/StepsAside.h"

namespace game {

// Out of sight while the guide speaks, whose words or pointing hand lie there.
class UnderWords : public StepsAside {
  COMPONENT(UnderWords, StepsAside)
 protected:
  bool IsAside() const override;
};

}  // namespace game
