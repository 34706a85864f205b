#pragma once
#include "game/animals/AnimalPredator.h"

namespace game {

enum class TrexState { pursuit, running };

// Comes from behind and hunts the rider for a while, then runs on through the herd, over whatever
// stands in its way. There is one at a time.
class AnimalTrex : public AnimalPredator {
  COMPONENT(AnimalTrex, AnimalPredator)
 public:
  void GalvorneBehaviour() override;
  void Init(Vec3 startPos, float rotation) override;
  void SpawnerPostInit() override;
  void LeaveAnimal(bool crashed, bool playCrashAnim) override;
  Vec3 GetInitialGalvorneVector() override;
  void TriggerEntered(Collider* other) override;
  void SlowedBehindAnimal(Animal* animal) override;
  void TryToEatPlayer();

  TrexState trexState = TrexState::pursuit;
  Curve lungeSpeedMultiplierCurve;              // its speed over the lunge after the hunt, 0 to 1
  float lungeTimeTotal = 0, lungeTime = 0;      // seconds
  float pursuitTimeTotal = 0, pursuitTime = 0;  // seconds
  float distanceStartBehind = 30;               // metres

 private:
  void Hunt();
};

}  // namespace game
