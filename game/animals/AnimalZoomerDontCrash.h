#pragma once
#include "game/animals/AnimalZoomer.h"

namespace game {

// With its special ability, angry, it flings its rider clear of a crash.
class AnimalZoomerDontCrash : public AnimalZoomer {
  COMPONENT(AnimalZoomerDontCrash, AnimalZoomer)
 public:
  void Init(Vec3 startPos, float rotation) override;
  void AnimalCrash(Animal* otherAnimal) override;
  void ObstacleCrashVerified(Obstacle* obstacle) override;

 private:
  bool SavesRider() const;
};

}  // namespace game
