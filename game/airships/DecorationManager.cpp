#include "game/airships/DecorationManager.h"

namespace game {

FIELDS(DecorationManager)

}  // namespace game
