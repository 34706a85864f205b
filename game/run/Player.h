#pragma once
#include "game/core/Singleton.h"
#include "game/run/PlayerState.h"

namespace game {

class Animal;
class BabyAnimal;

// The rider.
class Player : public Singleton<Player> {
  COMPONENT(Player, Singleton<Player>)
 public:
  float GetRunTimer() const;  // seconds of this run without those it was paused

  PlayerState state = PlayerState::UI;
  Ref<Animal> steed;
  float cannonDist = 0;  // metres that the cannon put behind the rider; part of the run's distance
  bool powderAdded = false;    // the next run starts with that distance
  int currentZone = 0;         // of the world's active zones
  Ref<BabyAnimal> babyAnimal;  // the baby that runs along, if any
};

}  // namespace game
