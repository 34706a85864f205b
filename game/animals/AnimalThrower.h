#pragma once
#include "game/animals/Animal.h"

namespace game {

// Does not buck: at the end of its patience it rages on the spot, in slow motion, and throws its
// rider ahead, towards the next animal.
class AnimalThrower : public Animal {
  COMPONENT(AnimalThrower, Animal)
 public:
  void TurnOrBuck() override;
  void EnterGoingWild() override;
  void Init(Vec3 startPos, float rotation) override;
  void Ride(bool startingAnimal) override;
  void GetAngry() override;
  void JumpOverride(float angle) override;
  virtual void SlapPlayer();
  virtual void SetupRide();  // of the species, before the rider sits

  float goinWildTimeScale = 0.4f;  // of the game while it rages
  float defaultRunSpeed = 0;       // its runSpeedModifier when it is calm
  bool ignoreCoinsOnThrow = false;
  bool slapWhenAngry = false;
  Ref<EffectsEvent> slapEffectsPrefab;
  Ref<Transform> slapPos;

 protected:
  void ArmCoins(float coins);  // they drop for as long as the rider flies
  void PayForObstacle(const Obstacle* obstacle, float coins);
};

}  // namespace game
