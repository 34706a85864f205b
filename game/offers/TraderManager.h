#pragma once
#include "game/core/Singleton.h"

namespace game {

// Sells animals that the player has not tamed.
class TraderManager : public Singleton<TraderManager> {
  COMPONENT(TraderManager, Singleton<TraderManager>)
 public:
  void OnZooTransition();
};

}  // namespace game
