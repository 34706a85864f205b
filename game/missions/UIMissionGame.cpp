#include "game/missions/UIMissionGame.h"

#include "engine/core/Log.h"

namespace game {

FIELDS(UIMissionGame, zooButton, gameView, gameReplay, missionEffectSpawnTransform)

bool UIMissionGame::IsShown() const {
  NotBuilt("UIMissionGame::IsShown");
  return false;
}
void UIMissionGame::Show(bool) { NotBuilt("UIMissionGame::Show"); }
void UIMissionGame::Hide() { NotBuilt("UIMissionGame::Hide"); }
void UIMissionGame::OnGameTransition() { NotBuilt("UIMissionGame::OnGameTransition"); }
void UIMissionGame::OnZooTransition() { NotBuilt("UIMissionGame::OnZooTransition"); }

}  // namespace game
