#include "game/airships/CameraTargetZoo.h"

namespace game {

FIELDS(CameraTargetZoo, focus)

}  // namespace game
