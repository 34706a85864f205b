#pragma once
#include "game/screens/StepsAside.h"

namespace game {

// Out of sight while an animal's card is open, or a page lies over the zoo.
class AsideInZoo : public StepsAside {
  COMPONENT(AsideInZoo, StepsAside)
 protected:
  bool IsAside() const override;
};

}  // namespace game
