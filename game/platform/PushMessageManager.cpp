#include "game/platform/PushMessageManager.h"

namespace game {

FIELDS(PushMessageManager)

}  // namespace game
