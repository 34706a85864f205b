#include "game/offers/CustomPackageManager.h"

namespace game {

FIELDS(CustomPackageManager)

}  // namespace game
