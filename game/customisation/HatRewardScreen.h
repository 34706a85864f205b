#pragma once
#include <vector>

#include "engine/scene/SceneObject.h"
#include "game/Game.h"

namespace game {

class AnimalMeta;

// Presents hats that were won.
class HatRewardScreen : public Component {
  COMPONENT(HatRewardScreen, Component)
 public:
  Routine HandleMultipleRankups(std::vector<Ref<AnimalMeta>> rankUps);
};

}  // namespace game
