#pragma once
#include "game/core/Singleton.h"
#include "game/core/save/PersistentValue.h"

namespace game {

// Reports how far runs get.
class RunDistenceAnalytic : public Singleton<RunDistenceAnalytic> {
  COMPONENT(RunDistenceAnalytic, Singleton<RunDistenceAnalytic>)
 public:
  // Runs so far; below 0 until the tutorial is done.
  CloudInt iAttemptTime{"iAttemptTime", -1, PersistenceType::Latest};
  void submitDistence(int distence);  // metres
  void resetAttemptTime();            // the tutorial is done: runs count
};

}  // namespace game
