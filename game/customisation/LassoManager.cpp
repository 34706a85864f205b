#include "game/customisation/LassoManager.h"

namespace game {

FIELDS(LassoManager)

}  // namespace game
