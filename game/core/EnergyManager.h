#pragma once
#include "game/core/Singleton.h"

namespace game {

// Energy for runs from the space airship.
class EnergyManager : public Singleton<EnergyManager> {
  COMPONENT(EnergyManager, Singleton<EnergyManager>)
 public:
  void OnGameTransition();
  void OnZooTransition();
  void OnGameEnd();
};

}  // namespace game
