#pragma once
#include "game/animals/AnimalThrower.h"

namespace game {

// With its special ability it stumbles through the animal in its way, and needs a while to catch
// itself.
class Giraffe : public AnimalThrower {
  COMPONENT(Giraffe, AnimalThrower)
 public:
  void Init(Vec3 startPos, float rotation) override;
  void AnimalCrash(Animal* otherAnimal) override;

  float stumbleTimer = 0, stumbleTimerMax = 4;  // seconds
  float baseRunSpeedModifier = 0;
  Ref<EffectsEvent> halfCrashEffectPrefab;

 protected:
  void OnCreate() override;
  void OnUpdate() override;

 private:
  float StumblingPace() const;
};

}  // namespace game
