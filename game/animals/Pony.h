#pragma once
#include "game/animals/Animal.h"

namespace game {

// A small horse without a temper of its own.
class Pony : public Animal {
  COMPONENT(Pony, Animal)
};

}  // namespace game
