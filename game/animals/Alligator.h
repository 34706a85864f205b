#pragma once
#include "game/animals/AnimalPredator.h"

namespace game {

enum class AlligatorState { idle, pursuit };

// Lies in wait on the course, crawls towards the rider and snaps once at the steed. With a rider it
// has to get going first.
class Alligator : public AnimalPredator {
  COMPONENT(Alligator, AnimalPredator)
 public:
  void SetAnimationSpeedScale(float newSpeed) override;
  void GalvorneBehaviour() override;
  void MoveAnimal(float newSpeed) override;
  void Init(Vec3 startPos, float rotation) override;
  void Ride(bool startingAnimal) override;
  void AnimalCrash(Animal* otherAnimal) override;
  void EatDash(Animal* prey, float lerpValue) override;
  void AttackPlayer();
  Routine AttackPlayerSequence(Ref<Animal> prey);

  Ref<Transform> mouthPosition;
  Ref<SceneObject> AIAvoid;  // the herd runs around it while it lies there
  AlligatorState alligatorState = AlligatorState::idle;
  bool alreadyAttempted = false;  // once a life
  float rideTimer = 100;          // seconds since it was mounted

 protected:
  void OnUpdate() override;

 private:
  void Lurk();
  void Pursue();
  void Rest();
  float HeadingTo(Vec3 from, Vec3 to) const;
  bool IsWorthIt() const;
  float Start() const;  // part of its speed

  float crawls_ = 0;  // metres a second on land, while it pursues
};

}  // namespace game
