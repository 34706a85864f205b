#pragma once
#include "game/animals/Animal.h"

namespace game {

// A person who runs with the herd, as a plain animal would.
class PlayerRunningAnimal : public Animal {
  COMPONENT(PlayerRunningAnimal, Animal)
};

}  // namespace game
