#pragma once
#include "game/animals/AnimalThrower.h"

namespace game {

// So long that its body follows its head a moment later, and its tail swings out.
class AnimalBrontosaurus : public AnimalThrower {
  COMPONENT(AnimalBrontosaurus, AnimalThrower)
 public:
  void GalvorneBehaviour() override;
  void CalculateCurrentAngle() override;
  void Init(Vec3 startPos, float rotation) override;
  void SmashObstacle(Obstacle* obstacle) override;
  void SetupRide() override {}

  Ref<Transform> head, tail;  // their joints

 protected:
  void OnUpdate() override;
  void OnLateUpdate() override;

 private:
  float bend_ = 0;  // degrees that the head is ahead of the body
};

}  // namespace game
