#include "game/events/SpecialEvent_CNY.h"

namespace game {

FIELDS(SpecialEvent_CNY)

}  // namespace game
