#include "game/screens/PopupManager.h"

namespace game {

FIELDS(PopupManager)

}  // namespace game
