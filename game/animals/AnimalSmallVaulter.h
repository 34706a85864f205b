#pragma once
#include "game/animals/VaultingThrower.h"

namespace game {

// Light on its feet: it runs on energy that every leap refreshes.
class AnimalSmallVaulter : public VaultingThrower {
  COMPONENT(AnimalSmallVaulter, VaultingThrower)
 public:
  void HandleFall() override;
  void UpdateAngerTimer() override;
  float GetRunSpeedBeforeModifiers() override;
  void GalvorneBehaviour() override;
  void Init(Vec3 startPos, float rotation) override;
  void Ride(bool startingAnimal) override;
  void AnimalCrash(Animal* otherAnimal) override;
  bool AdditionalBounceCheck() override;
  Routine VaultRoutine(Ref<Obstacle> obstacle) override;
  void SmashLanding() override;
  void SetEnergyMax();

  float jumpForceToilet = 0, jumpForceUnridden = 0;  // as jumpForce
  float jumpSpeedUnridden = 0;                       // metres a second, ahead
  float yVel = 0;                                    // metres a second, upwards

  float energyMax = 0, energyMaxTrue = 0;  // without and with upgrades
  float energy = 0;
  float energyDecayRate = 0;                    // a second
  float energyGain = 0, energyGainUpgrade = 0;  // for each leap
  float decayRateIncrease = 0, additionalDecayRate = 0, maxDecayRateMultiplier = 20;
  Curve speedDropOffCurve;  // times its speed, over the part of the energy that is left
  float defaultRunSpeedModifier = 0;

 protected:
  void OnCreate() override;
  void OnUpdate() override;
  void MeetInFlight(Obstacle* obstacle, bool immuneToWalls) override;
  bool IsWorthALeap(const Obstacle* obstacle) const override;

 private:
  float DeclineRate() const;
};

}  // namespace game
