#pragma once
#include <vector>

#include "engine/core/Fields.h"
#include "engine/scene/SceneObject.h"
#include "game/run/kinds/GenusName.h"

namespace game {

class Animal;

// Figures that trail some animals of the herd during an event: lanterns, ghosts. The animal tells
// them when the rider lands on it, and takes them along when it goes.
struct EventFollowers {
  static constexpr int kPooled = 20;  // so many may run at once

  void MaybeJoin(Animal* animal) const;

  Ref<SceneObject> follower;  // template with an AnimalFollower
  float chance = 0;           // 0 to 1, of each animal
  std::vector<GenusName> excluded;
};
RECORD(EventFollowers, follower, chance, excluded)

}  // namespace game
