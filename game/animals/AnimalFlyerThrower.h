#pragma once
#include "game/animals/AnimalFlyer.h"

namespace game {

// Does not swoop: rages in slow motion and throws its rider ahead, or where he wants to jump.
class AnimalFlyerThrower : public AnimalFlyer {
  COMPONENT(AnimalFlyerThrower, AnimalFlyer)
 public:
  void TurnOrBuck() override;
  void EnterGoingWild() override;
  void Init(Vec3 startPos, float rotation) override;
  void Ride(bool startingAnimal) override;
  void GetAngry() override;
  void JumpOverride(float angle) override;

  float goinWildTimeScale = 0.4f;  // of the game while it rages
  bool ignoreCoinsOnThrow = false;

 private:
  float defaultRunSpeed = 0;
};

}  // namespace game
