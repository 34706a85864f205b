#include "game/platform/VIVOPrivilegeManager.h"

#include "game/core/KaltoLocalization.h"

namespace game {

FIELDS(VIVOPrivilegeManager)

bool VIVOPrivilegeManager::IsShowVIVOPrivilegeHome() { return KaltoLocalization::IsVIVOChannel(); }

}  // namespace game
