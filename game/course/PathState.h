#pragma once
#include <cmath>

#include "game/Game.h"

namespace game {

// The walls of the course at one depth. All 0 where there are none.
struct PathState {
  bool isValid = false;
  float zPos = 0;
  float leftWallX = 0, leftWallAngle = 0;  // degrees; 0 along the course
  float rightWallX = 0, rightWallAngle = 0;
  float pathMiddle = 0, width = 0;
};

// The same angle, from the normal of a wall's face.
inline float AngleOfWall(Vec3 normal, bool isRight) {
  const float side = isRight ? -1.0f : 1.0f;
  return -std::atan2(normal.z * side, normal.x * side) * kRadToDeg;
}

}  // namespace game
