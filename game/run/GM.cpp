#include "game/run/GM.h"

#include "engine/core/Log.h"

namespace game {

FIELDS(GM)
HANDLERS(GM, TransitionToGame, TransitionGameToZoo, Pause, Resume, SelfieFromPause)

ActiveWorldState GM::activeWorldState() const {
  NotBuilt("GM::activeWorldState");
  return ActiveWorldState::Normal;
}

bool GM::TransitionToGame() {
  NotBuilt("GM::TransitionToGame");
  return false;
}
void GM::TransitionGameToZoo() { NotBuilt("GM::TransitionGameToZoo"); }
void GM::Pause() { NotBuilt("GM::Pause"); }
void GM::Resume(bool) { NotBuilt("GM::Resume"); }
void GM::SelfieFromPause() { NotBuilt("GM::SelfieFromPause"); }
void GM::Retry() { NotBuilt("GM::Retry"); }

void GM::Crash(float, const std::string&) { NotBuilt("GM::Crash"); }

}  // namespace game
