#include "game/missions/MissionEndGameMiddleBars.h"

#include "engine/ui/Control.h"

namespace game {

FIELDS(MissionEndGameMiddleBars, uIMissionView)

void MissionEndGameMiddleBars::OnEnable() {
  if (!uIMissionView) return;
  uIMissionView->RefreshUI();
  // They come up under the finger of a rider who still tries to land, and lead to other worlds.
  engine::Control::AllAskAnew(*object());
}

}  // namespace game
