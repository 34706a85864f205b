#include "game/animals/Pony.h"

namespace game {

FIELDS(Pony)

}  // namespace game
