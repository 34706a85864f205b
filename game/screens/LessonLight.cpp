#include "game/screens/LessonLight.h"

namespace game {
FIELDS(LessonLight, area)
}  // namespace game
