#pragma once
#include <optional>

#include "game/core/Singleton.h"
#include "game/core/save/PersistentValue.h"

namespace game {

// Reports how far runs get.
class RunDistenceAnalytic : public Singleton<RunDistenceAnalytic> {
  COMPONENT(RunDistenceAnalytic, Singleton<RunDistenceAnalytic>)
 public:
  CloudInt& iAttemptTime();           // runs so far; below 0 until the tutorial is done
  void submitDistence(int distence);  // metres
  void resetAttemptTime();            // the tutorial is done: runs count

 private:
  std::optional<CloudInt> iAttemptTime_;
};

}  // namespace game
