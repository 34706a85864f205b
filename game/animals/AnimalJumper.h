#pragma once
#include "game/animals/Animal.h"

namespace game {

// Hops over what is in its way by itself; angry, without an end.
class AnimalJumper : public Animal {
  COMPONENT(AnimalJumper, Animal)
 public:
  void TurnOrBuck() override;
  void Init(Vec3 startPos, float rotation) override;
  bool CheckForJump();  // whether there is something ahead

  float jumpCheckInterval = 0.01f, jumpCheckTimer = 0;  // seconds
  bool singleJump = false;

 protected:
  void OnUpdate() override;

 private:
  void TakeOff();
};

}  // namespace game
