#include "game/platform/iCloudManager.h"

namespace game {

FIELDS(iCloudManager)

}  // namespace game
