#include "game/platform/LoginManager.h"

namespace game {

FIELDS(LoginManager)

}  // namespace game
