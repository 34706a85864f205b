#pragma once
#include <vector>

#include "engine/core/Fields.h"
#include "engine/core/Names.h"
#include "engine/scene/SceneObject.h"
#include "game/course/ObstacleType.h"
#include "game/run/Area.h"

namespace game {

// What an event puts on the course in place of the world's own things.
struct SpecialEventTypes {
  enum class PoolOperation { Create, Destroy, Recycle };

  struct ObjectReplacement {
    float replacementPercentage = 0;       // how many of them are replaced
    float replacementPercentageSpace = 0;  // the same in runs from the space airship; of pickups
    std::vector<Ref<SceneObject>> objects;
  };
  struct ObstacleReplacements {
    ObjectReplacement trees, rocks, shrubs;
    const ObjectReplacement* For(ObstacleType type) const;  // null for other obstacles
  };
  // Of one world: its own things, and those of the event's `obstacleReplacements`.
  struct ObstacleReplacementsData {
    Area area = Area::None;
    ObstacleReplacements obstacleReplacements;
  };
};
RECORD(SpecialEventTypes::ObjectReplacement, replacementPercentage, replacementPercentageSpace,
       objects)
RECORD(SpecialEventTypes::ObstacleReplacements, trees, rocks, shrubs)
RECORD(SpecialEventTypes::ObstacleReplacementsData, area, obstacleReplacements)

inline const SpecialEventTypes::ObjectReplacement* SpecialEventTypes::ObstacleReplacements::For(
    ObstacleType type) const {
  switch (type) {
    case ObstacleType::Tree:
      return &trees;
    case ObstacleType::Rock:
      return &rocks;
    case ObstacleType::Shrub:
      return &shrubs;
    default:
      return nullptr;
  }
}

}  // namespace game
