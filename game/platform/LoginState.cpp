#include "game/platform/LoginState.h"

namespace game {

FIELDS(LoginState)

}  // namespace game
