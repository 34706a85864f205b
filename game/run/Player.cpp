#include "game/run/Player.h"

#include "engine/core/Log.h"
#include "game/animals/Animal.h"
#include "game/zoo/BabyAnimal.h"

namespace game {

FIELDS(Player)

float Player::GetRunTimer() const {
  NotBuilt("Player::GetRunTimer");
  return 0;
}

}  // namespace game
