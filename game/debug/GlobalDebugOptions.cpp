#include "game/debug/GlobalDebugOptions.h"

namespace game {

FIELDS(GlobalDebugOptions, _publicTestCloudEnabled)

}  // namespace game
