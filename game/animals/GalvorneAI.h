#pragma once
#include <vector>

#include "engine/scene/Component.h"
#include "game/Game.h"

namespace game {

class Animal;
enum class FlyingState;

// Steers an animal of the herd. Its object carries a trigger that knows the animals around. Every
// few frames the animal asks for a vector to run by: x sideways, y ahead, z how urgent it is.
class GalvorneAI : public Component {
  COMPONENT(GalvorneAI, Component)
 public:
  void Init();  // at each spawn
  virtual Vec3 CalculateTargetVector();

  std::vector<Ref<Animal>> nearbyAnimals;
  Ref<Animal> animal;  // the one that it steers
  bool isFlying = false;
  bool dontAvoidObstacles = false;
  bool dontAvoidAnimals = false;  // runs into those that can be eaten
  bool tryToStayOnScreen = false;
  float stayXUnitsAhead = 0, stayLessThanXUnitsAhead = 0;  // metres before the rider
  Vec2 randomComponent{0};                                 // wandering, added to x and y
  float lifetime = 0;                                      // seconds, from a random start

 protected:
  void OnCreate() override;
  void OnTriggerEnter(Collider* other) override;
  void OnTriggerExit(Collider* other) override;

 private:
  void AvoidAnimals(Vec3& v);
  void Wander();
  FlyingState Flying() const;
  bool PullToLasso();
  bool AvoidObstacles(Vec3& v);  // whether there was something in the way
  bool Ignores(const Transform& thing) const;
  void StayOnScreen(Vec3& v) const;
};

}  // namespace game
