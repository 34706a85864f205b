#pragma once
#include <algorithm>
#include <cmath>

namespace engine {

// Evens out the time between frames. A display shows them at even intervals, but the program wakes
// up a little early or late for each; taken as measured, all that moves would tremble.
class FramePace {
 public:
  // The time to run, given the time measured. Both add up to the same, but for a part of a frame.
  float Even(float passed) {
    owed_ += passed;
    const float frames = std::max(1.0f, std::round(owed_ / usual_));
    const float off = owed_ - frames * usual_;
    const bool even = std::abs(off) < usual_ * 0.25f;  // else the display does not set the pace
    const float step = even ? frames * usual_ + off * 0.05f : owed_;
    owed_ -= step;
    usual_ += (passed / frames - usual_) * 0.01f;
    return step;
  }

 private:
  float usual_ = 1.0f / 60, owed_ = 0;  // seconds
};

}  // namespace engine
