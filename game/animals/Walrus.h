#pragma once
#include "game/animals/AnimalStopper.h"

namespace game {

NAMED_ENUM(WalrusState, idle, jumping)

// Refreshes itself on ice. Some lie in wait beside the course, and leap at the rider who comes
// near.
class Walrus : public AnimalStopper {
  COMPONENT(Walrus, AnimalStopper)
 public:
  void UpdateAngerTimer() override;
  void GalvorneBehaviour() override;
  void Init(Vec3 startPos, float rotation) override;
  void Ride(bool startingAnimal) override;
  void LeaveAnimal(bool crashed, bool playCrashAnim) override;
  void GetAngry() override;
  void DryOff(bool changeYPos) override;
  void EnterSpecialObstacle(Collider* other, bool changeYPos) override;
  void ThrowPlayer() override;
  bool GetEnergyCheck() override { return isInIce; }
  virtual Routine VaultRoutine();
  virtual void SmashLanding();
  void AttackPlayer();

  WalrusState walrusState = WalrusState::idle;
  bool alreadyAttempted = false;  // it leaps at the rider once
  bool doesNotAttack = false;
  float jumpForce = 0;                 // metres a second, upwards, with a rider
  float initialGrav = 0, gravity = 0;  // metres a second, each second; without and with upgrades
  Ref<EffectsEvent> landingShockwaveLarge;
  float shockwaveRadiusLarge = 0;  // metres, half of the place that it flattens
  LayerMask shockwaveMask;

 protected:
  void OnDisable() override;
  void OnUpdate() override;

 private:
  bool Leaps() const { return walrusState == WalrusState::jumping; }
  void FallBy(float upgrade) { gravity = initialGrav * upgrade; }
};

}  // namespace game
