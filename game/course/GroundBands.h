#pragma once
#include <vector>

#include "engine/core/Object.h"
#include "game/Game.h"

namespace game {

class Obstacle;
struct ZoneDef;

// The ground that is seen along a stretch of the way, given by its tiles of wall and where the last
// ones end: strips of colour side by side, and marks on them. It draws no chance, nobody runs into
// it, and one stretch leads on into the next.
void SpawnGroundBands(const ZoneDef& zone, const std::vector<Ref<Obstacle>>& left,
                      const std::vector<Ref<Obstacle>>& right, float endLeft, float endRight,
                      SceneObject* parent);

}  // namespace game
