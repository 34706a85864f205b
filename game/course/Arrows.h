#pragma once
#include "game/course/FallingHazard.h"

namespace game {

// A volley that stays in the ground.
class Arrows : public FallingHazard {
  COMPONENT(Arrows, FallingHazard)
 protected:
  void BeginFall() override;
  void Whoosh() override;
  void Land() override;

 private:
  Ref<Transform> arrowAfter;  // those that stick in the crater
};

}  // namespace game
