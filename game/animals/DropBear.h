#pragma once
#include "game/animals/AnimalPredator.h"
#include "game/animals/VaultState.h"

namespace game {

enum class DropBearState { idle, pursuit };

// Drops on the rider from above and flattens what stands where it lands. With a rider it eats only
// as it comes down from a leap: the one that it makes when he lands on it, or over an obstacle.
class DropBear : public AnimalPredator {
  COMPONENT(DropBear, AnimalPredator)
 public:
  void UpdateAngerTimer() override;
  void GalvorneBehaviour() override;
  void MoveAnimal(float newSpeed) override;
  void CalculateCurrentAngle() override;
  void Init(Vec3 startPos, float rotation) override;
  void Ride(bool startingAnimal) override;
  void SmashAnimal(Animal* otherAnimal, bool wasSmashedByPlayer) override;
  void AnimalCrash(Animal* otherAnimal) override;
  void ObstacleCrash(Obstacle* obstacle, bool immuneToWalls) override;
  void LeaveAnimal(bool crashed, bool playCrashAnim) override;
  void DryOff(bool changeYPos) override;
  void TriggerEntered(Collider* other) override;
  void EnterSpecialObstacle(Collider* other, bool changeYPos) override;
  void EatDash(Animal* prey, float lerpValue) override;
  void JumpOrSmash(Obstacle* obstacle, bool immuneToWalls);
  void AttackPlayer();
  virtual Routine VaultRoutine(Ref<Obstacle> obstacle);  // null: down from where it is
  virtual void SmashLanding();

  int vaultStrength = 0;  // of the strongest obstacle that it leaps over
  float jumpForce = 0;    // metres a second, upwards
  float initialGrav = 0, gravity = 0;
  Ref<EffectsEvent> landingShockwave, landingShockwaveLarge;
  float shockwaveRadius = 0, shockwaveRadiusLarge = 0;  // metres
  LayerMask shockwaveMask;
  float jumpHeightPercentDrop = 0.2f;  // it eats once it rises slower than this part of jumpForce
  bool canEat = false, eatDashing = false;
  bool doesNotAttack = false, alreadyAttempted = false;  // once a life
  DropBearState dropBearState = DropBearState::idle;
  VaultState vaultState = VaultState::none;
  float defaultEatRadius = 0;

 protected:
  void OnUpdate() override;
  void OnDisable() override;

 private:
  void ResetGravity();
  void OpenJaws(bool open);
};

}  // namespace game
