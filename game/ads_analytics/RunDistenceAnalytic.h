#pragma once
#include "game/core/Singleton.h"
#include "game/core/save/PersistentValue.h"

namespace game {

// Reports how far runs get: the first three by themselves, then by the world and in finer bands.
class RunDistenceAnalytic : public Singleton<RunDistenceAnalytic> {
  COMPONENT(RunDistenceAnalytic, Singleton<RunDistenceAnalytic>)
 public:
  // Runs reported, 3 at most; below 0 until the tutorial is done.
  CloudInt iAttemptTime{"iAttemptTime", -1, PersistenceType::Highest};
  void submitDistence(int distence);  // metres
  void resetAttemptTime();            // the tutorial is done: runs count

 private:
  void SubmitFirst(int metres);
};

}  // namespace game
