#pragma once
#include "game/screens/StepsAside.h"

namespace game {

// Out of sight while an animal's card is open, a page lies over the zoo, or a guide's hand points.
class AsideInZoo : public StepsAside {
  COMPONENT(AsideInZoo, StepsAside)
 protected:
  bool IsAside() const override;
};

}  // namespace game
