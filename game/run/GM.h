#pragma once
#include <string>

#include "game/core/Singleton.h"
#include "game/run/ActiveWorldState.h"
#include "game/run/GameState.h"

namespace game {

// The game manager: what is being played, and how far.
class GM : public Singleton<GM> {
  COMPONENT(GM, Singleton<GM>)
 public:
  GameState gameState = GameState::Zoo;
  bool godModeActive = false;  // for trying things: ridden animals run through everything
  ActiveWorldState activeWorldState() const;

  bool TransitionToGame();
  void TransitionGameToZoo();
  void Pause();
  void Resume(bool isTransition);
  void SelfieFromPause();
  void Retry();  // a new run in the same world
  void Crash(float uiDelay,
             const std::string& reason);  // the rider is down: the revive offer, or the end
};

}  // namespace game
