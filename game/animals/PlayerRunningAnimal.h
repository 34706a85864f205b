#pragma once
#include "game/animals/Animal.h"

namespace game {

// Somebody who runs along as a plain animal.
class PlayerRunningAnimal : public Animal {
  COMPONENT(PlayerRunningAnimal, Animal)
};

}  // namespace game
