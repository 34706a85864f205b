#include "game/zoo/KaltoDataManager.h"

namespace game {

FIELDS(KaltoDataManager)

}  // namespace game
