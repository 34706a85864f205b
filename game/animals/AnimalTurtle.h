#pragma once
#include "game/animals/Animal.h"

namespace game {

// Runs on energy: tires on land, faster and faster, and recovers in water. Throws its rider off
// when it has none left.
class AnimalTurtle : public Animal {
  COMPONENT(AnimalTurtle, Animal)
 public:
  void UpdateAngerTimer() override;
  float GetRunSpeedBeforeModifiers() override;
  void EnterGoingWild() override;
  void Init(Vec3 startPos, float rotation) override;
  void Ride(bool startingAnimal) override;
  void AnimalCrash(Animal* otherAnimal) override;
  void LeaveAnimal(bool crashed, bool playCrashAnim) override;
  void GetAngry() override;
  virtual bool GetEnergyCheck() { return wetness > 0.5f; }  // whether it recovers

  float energyMax = 0, energy = 0;
  // A second. It tires by the decay rate, which grows up to the greatest one.
  float energyGainRate = 0, energyDecayRate = 0, energyDecayRateUpgraded = 0;
  float energyDecayRateIncrease = 0, energyDecayRateMax = 0;
  float energySmashDecay = 0;              // what it costs to bump into an animal
  Curve speedDropOffCurve;                 // its speed by its energy
  float paddleAmount = 0;                  // 0 in water, 1 on land: how hard it works
  float coinRate = 0.666f, coinTimer = 0;  // seconds
  float goinWildTimeScale = 0.4f;          // of the game while it rages

 protected:
  void OnCreate() override;
  void OnUpdate() override;
  float SlowestTurningSpeed() const override { return 2; }

 private:
  void Tire();
  void Recover();
  float defaultRunSpeedModifier = 0, defaultEnergyDecayRate = 0;
};

}  // namespace game
