#include "game/store/ChinaChannelPanelRevive.h"

#include "engine/core/Log.h"

namespace game {

FIELDS(ChinaChannelPanelRevive)

void ChinaChannelPanelRevive::revive(RevivePanelButtonType) {
  NotBuilt("ChinaChannelPanelRevive::revive");
}

}  // namespace game
