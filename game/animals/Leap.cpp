#include "game/animals/Leap.h"

#include <algorithm>

#include "engine/core/Clock.h"
#include "game/core/Helper2D.h"

namespace game {

Leap::Leap(Transform* animal, float force)
    : rise(force), animal_(animal), height_(animal->position().y) {}

bool Leap::GoesOn(float gravity) {
  const bool flies = height_ > 0;
  if (flies) {
    height_ += rise * Clock::dt();
    rise -= gravity * Clock::dt();
  }
  Helper2D::SetPosY(animal_.get(), std::max(height_, 0.0f));
  return flies;
}

}  // namespace game
