#include "game/screens/GamePauseManager.h"

namespace game {

FIELDS(GamePauseManager)

}  // namespace game
