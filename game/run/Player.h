#pragma once
#include "game/core/Singleton.h"

namespace game {

class BabyAnimal;

// The rider.
class Player : public Singleton<Player> {
  COMPONENT(Player, Singleton<Player>)
 public:
  Ref<BabyAnimal> babyAnimal;  // the baby that runs along, if any
};

}  // namespace game
