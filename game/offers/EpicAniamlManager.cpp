#include "game/offers/EpicAniamlManager.h"

namespace game {

FIELDS(EpicAniamlManager)

}  // namespace game
