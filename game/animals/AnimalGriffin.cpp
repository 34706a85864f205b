#include "game/animals/AnimalGriffin.h"

namespace game {

FIELDS(AnimalGriffin)

}  // namespace game
