#pragma once
#include <array>
#include <cstdint>
#include <string>

#include "engine/scene/World.h"

namespace engine {

// Measures the frames of a run. Takes the same memory however long it lasts.
class FrameReport {
 public:
  // `processor`: microseconds of work, of all threads together.
  void Add(const World::Cost& cost, double processor);
  void SetStartSeconds(double seconds) { startSeconds_ = seconds; }  // until the first picture
  bool Write(const std::string& file) const;

 private:
  static constexpr int kParts = 6;
  static constexpr int kSteps = 2000;  // of 1 % each, from 0.1 microseconds on
  std::array<std::array<int64_t, kSteps>, kParts> counts_{};
  int64_t frames_ = 0;
  struct Hard {
    double processor = 0;  // microseconds of work
    double second = 0;     // of the game
    double clock = 0;      // of the machine: `perf script --time` finds the frame by it
  };
  std::array<Hard, 20> hardest_{};  // the frames with most work, in falling order
  double startSeconds_ = 0;
  double Percentile(int part, double share) const;
};

}  // namespace engine
