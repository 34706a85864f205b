#include "game/missions/MissionRewardScreen.h"

#include "engine/core/Log.h"

namespace game {

FIELDS(MissionRewardScreen)

Routine MissionRewardScreen::ShowMissions(bool) {
  NotBuilt("MissionRewardScreen::ShowMissions");
  object()->SetActive(false);
  co_return;
}
void MissionRewardScreen::Continue() { engine::NotBuilt("MissionRewardScreen::Continue"); }

}  // namespace game
