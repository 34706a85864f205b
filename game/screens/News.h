#pragma once
#include "engine/scene/Routine.h"

namespace game {

// New hats, lassos, animals and babies are shown one after the other. What was paid for may come
// late, several at once, and at any moment.
class News {
 public:
  static bool IsShown();
  // For what leads the player elsewhere in the zoo: flights, cruises and guides end first. Of those
  // that wait together hats and lassos come first, maps last. A ride is nothing to wait for.
  enum class Way { ToHomes = 1, ToMap };
  static engine::Wait UntilZooIsCalm(Way way);
  // Held by what leads there until it has arrived: whatever else is new waits.
  class Turn {
   public:
    Turn() { ++turns_; }
    ~Turn() { --turns_; }
    Turn(const Turn&) = delete;
    Turn& operator=(const Turn&) = delete;
  };

 private:
  static inline int turns_ = 0;
};

}  // namespace game
