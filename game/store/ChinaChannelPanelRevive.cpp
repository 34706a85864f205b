#include "game/store/ChinaChannelPanelRevive.h"

#include "game/store/AdToIAP_Revive.h"

namespace game {

FIELDS(ChinaChannelPanelRevive)

void ChinaChannelPanelRevive::revive(RevivePanelButtonType type) {
  if (type == RevivePanelButtonType::UseChance) AdToIAP_Revive::Instance()->OnUseChanceToRevie();
}

}  // namespace game
