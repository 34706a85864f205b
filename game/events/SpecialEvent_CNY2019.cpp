#include "game/events/SpecialEvent_CNY2019.h"

namespace game {

FIELDS(SpecialEvent_CNY2019)

}  // namespace game
