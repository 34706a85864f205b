#pragma once
#include "game/animals/Animal.h"

namespace engine {
class ParticleSystem;
}

namespace game {

// Runs on energy that its element gives back, the base one in water. With plenty of it, it charges:
// twice as fast, and through other animals. Without any it gets rid of its rider.
class AnimalStopper : public Animal {
  COMPONENT(AnimalStopper, Animal)
 public:
  void UpdateAngerTimer() override;
  float GetRunSpeedBeforeModifiers() override;
  void EnterGoingWild() override;
  void Init(Vec3 startPos, float rotation) override;
  void Ride(bool startingAnimal) override;
  void LeaveAnimal(bool crashed, bool playCrashAnim) override;
  void StartFall(bool isLeftSide, bool fromCollision, bool isFrontEdge) override;
  void GetAngry() override;
  virtual void ThrowPlayer() {}   // with onAngryThrow
  virtual bool GetEnergyCheck();  // whether it is in its element

  float energy = 0, energyMax = 0;
  float energyDecayRate = 0, energyGainRate = 0;  // a second
  float _energyChargeThreshold = 0;               // above it charges; before upgrades
  float energyChargeThreshold() const;
  float chargeBaseSpeedMultiplier = 2;  // times its speed while it charges
  // Out of its element it tires faster and faster.
  float decayRateIncrease = 0, maxDecayRateMultiplier = 20, additionalDecayRate = 0;
  Curve speedDropOffCurve;  // times its speed, over its energy
  Ref<EffectsEvent> chargeEffectPrefab, chargeTrailPrefab;
  int initialSmashStrength = 3, chargeSmashStrength = 7;
  bool dontUseChargeSmashProperties = false;  // what it smashes never changes
  bool onAngryThrow = false;                  // throws its rider in the end; others swallow him
  float goinWildTimeScale = 0.4f;
  float coinTimerMax = 0.3f, coinTimer = 0;  // seconds between the coins of its element
  float defaultRunSpeedModifier = 0;

 protected:
  void OnCreate() override;
  void OnUpdate() override;
  void OnDisable() override;

 private:
  void LiveOnEnergy();
  void ReleaseCamera();
  Ref<ParticleSystem> Attach(const Ref<EffectsEvent>& effect, Vec3 place, Animal* source);
  Ref<ParticleSystem> _chargeEffect, _chargeTrail;
  bool pullsCamera_ = false;
};

}  // namespace game
