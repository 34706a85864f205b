#pragma once
#include "game/animals/Animal.h"

namespace game {

// Dodges by itself what is ahead; the rider's steering adds to that.
class AnimalAvoider : public Animal {
  COMPONENT(AnimalAvoider, Animal)
 public:
  void CalculateCurrentAngle() override;
  void Init(Vec3 startPos, float rotation) override;
  void Ride(bool startingAnimal) override;

  float dodgeAngle = 0;  // degrees

 protected:
  void OnUpdate() override;
};

}  // namespace game
