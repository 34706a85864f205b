#include "game/core/economy/ShownCount.h"

#include <algorithm>
#include <cmath>

#include "game/core/sound/AudioGlobal.h"

namespace game {

bool ShownCount::Follow(int64_t value) {
  const auto target = static_cast<double>(value);
  if (shown_ == target) return false;
  const bool up = shown_ < target;
  constexpr double kShare = 0.075, kLeast = 0.15;  // of the way that is left; in any frame
  const double step = std::max(std::abs(target - shown_) * kShare, kLeast);
  shown_ = up ? std::min(shown_ + step, target) : std::max(shown_ - step, target);
  const auto rounded = static_cast<int64_t>(std::llrint(shown_));
  if (up && rounded > ticked_) AudioGlobal::UICounterMini();
  ticked_ = rounded;
  return true;
}

}  // namespace game
