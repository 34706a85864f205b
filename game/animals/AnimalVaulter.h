#pragma once
#include "game/animals/VaultingThrower.h"

namespace game {

// Leaps over obstacles and flattens what stands where it lands.
class AnimalVaulter : public VaultingThrower {
  COMPONENT(AnimalVaulter, VaultingThrower)
 public:
  void UpdateAngerTimer() override;
  void AnimalCrash(Animal* otherAnimal) override;
  Routine VaultRoutine(Ref<Obstacle> obstacle) override;
  void SmashLanding() override;

 protected:
  void MeetInFlight(Obstacle* obstacle, bool immuneToWalls) override;
};

}  // namespace game
