#include "game/progression/UIVisible_MapUnlock.h"

#include "game/core/KaltoLocalization.h"
#include "game/progression/UnlockMapManager.h"

namespace game {

FIELDS(UIVisible_MapUnlock)

bool UIVisible_MapUnlock::ShouldBeVisible() {
  return KaltoLocalization::IsChinaChannel() && UnlockMapManager::Instance()->UnlockButtonActive();
}

}  // namespace game
