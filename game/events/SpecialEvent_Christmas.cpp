#include "game/events/SpecialEvent_Christmas.h"

namespace game {

FIELDS(SpecialEvent_Christmas)

}  // namespace game
