#pragma once
#include "game/animals/AnimalThrower.h"
#include "game/animals/VaultState.h"

namespace game {

// What both kinds of vaulters share: in the herd and with a rider they leap over obstacles that
// would stop others, and come down with a bang.
class VaultingThrower : public AnimalThrower {
  COMPONENT(VaultingThrower, AnimalThrower)
 public:
  void MoveAnimal(float newSpeed) override;
  void CalculateCurrentAngle() override;
  void Init(Vec3 startPos, float rotation) override;
  void ObstacleCrash(Obstacle* obstacle, bool immuneToWalls) override;
  void LeaveAnimal(bool crashed, bool playCrashAnim) override;
  void DryOff(bool changeYPos) override;
  void TriggerEntered(Collider* other) override;
  void EnterSpecialObstacle(Collider* other, bool changeYPos) override;
  virtual Routine VaultRoutine(Ref<Obstacle> obstacle) = 0;
  virtual void SmashLanding() = 0;

  int vaultStrength = 0;  // the strongest obstacle that it leaps over
  float jumpForce = 0;    // metres a second, upwards
  float gravity = 0;      // metres a second, each second
  Ref<EffectsEvent> landingShockwave, landingShockwaveLarge;
  float shockwaveRadius = 0, shockwaveRadiusLarge = 0;  // metres, also how far ahead it lands
  LayerMask shockwaveMask;
  bool smashOnLanding = true;
  VaultState vaultState = VaultState::none;

 protected:
  void JumpOrSmash(Obstacle* obstacle, bool immuneToWalls);
  virtual void MeetInFlight(Obstacle* obstacle, bool immuneToWalls) = 0;
  virtual bool IsWorthALeap(const Obstacle* obstacle) const;  // for one of the herd
  void TakeOff(const Obstacle* obstacle, bool toItsMiddle, float height);
  void ShowLanding(bool large);
};

}  // namespace game
