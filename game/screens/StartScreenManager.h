#pragma once
#include "game/core/Singleton.h"

namespace game {

// Brings the game up: from the first frame to the zoo.
class StartScreenManager : public Singleton<StartScreenManager> {
  COMPONENT(StartScreenManager, Singleton<StartScreenManager>)
 public:
  void StartGame();  // enters the zoo
  int status = 0;    // 1 once that has begun

 protected:
  void OnStart() override;

 private:
  Routine StartSequence();
};

}  // namespace game
