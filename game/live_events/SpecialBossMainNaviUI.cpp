#include "game/live_events/SpecialBossMainNaviUI.h"

#include "game/live_events/SpecialBossManager.h"

namespace game {

FIELDS(SpecialBossMainNaviUI)

void SpecialBossMainNaviUI::Initialise() {
  SelectMax =
      static_cast<int>(SpecialBossManager::Instance()->GetSpecialBossGroupDatas().size()) - 1;
}

}  // namespace game
