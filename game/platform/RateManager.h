#pragma once
#include "game/core/Singleton.h"

namespace game {

// Asks a player who likes the game for a rating, now and then.
class RateManager : public Singleton<RateManager> {
  COMPONENT(RateManager, Singleton<RateManager>)
 public:
  bool IsGameToZoo = false;  // the run was started from the zoo
  void CheckIsRate();  // asks now, if it is time
  void AddUpGameTimeCount();
};

}  // namespace game
