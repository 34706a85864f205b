#include "game/screens/EmptyGraphic.h"

namespace game {

FIELDS(EmptyGraphic)

}  // namespace game
