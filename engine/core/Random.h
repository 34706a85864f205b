#pragma once
#include <cstdint>

#include "engine/core/Math.h"

namespace engine {

// The one source of chance; the same seed plays the same run. Two numbers are drawn in two
// statements or in {}: among the arguments of a call, or around a "*", each compiler has its own
// order.
class Random {
 public:
  static void Seed(uint64_t seed);
  static float Value();                      // 0 to 1, both included
  static float Range(float from, float to);  // both included
  static int Range(int from, int to);        // to is excluded; equal or reversed bounds give from
  static bool Chance(float probability);     // 0 never, 1 always
  static Vec2 InsideUnitCircle();
  static Vec3 InsideUnitSphere();
  static uint64_t Bits();
  template <class C>
  static auto& Pick(C& list) {
    return list[static_cast<size_t>(Range(0, static_cast<int>(list.size())))];
  }
};

}  // namespace engine
