#pragma once
#include "game/core/Singleton.h"

namespace game {

// Pauses the run when the player leaves the program.
class GamePauseManager : public Singleton<GamePauseManager> {
  COMPONENT(GamePauseManager, Singleton<GamePauseManager>)
};

}  // namespace game
