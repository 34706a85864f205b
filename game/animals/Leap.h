#pragma once
#include "game/Game.h"

namespace game {

inline constexpr float kCrouch = 0.08f;    // seconds before a leap
inline constexpr float kAmbushForce = 25;  // metres a second, upwards, of a wild one's at the rider
inline constexpr float kDropGravity = 2000;  // ends a leap at once

// An animal's way up from where it stands, and down to the ground.
class Leap {
 public:
  Leap(Transform* animal, float force);  // metres a second, upwards
  bool GoesOn(float gravity);            // once a frame, before it is waited for
  float rise;                            // metres a second, upwards

 private:
  Ref<Transform> animal_;
  float height_;
};

}  // namespace game
