#include "game/animals/AnimalSleigh.h"

#include "engine/scene/Transform.h"

namespace game {

FIELDS(AnimalSleigh)

void AnimalSleigh::Init() { target = transform()->parent(); }

}  // namespace game
