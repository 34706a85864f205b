#include "game/platform/KaltoSDKManager.h"

namespace game {

FIELDS(KaltoSDKManager)

}  // namespace game
