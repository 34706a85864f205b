#include "game/platform/RecordVideoManager.h"

namespace game {

FIELDS(RecordVideoManager)

}  // namespace game
