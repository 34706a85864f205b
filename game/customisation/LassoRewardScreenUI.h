#pragma once
#include <string>

#include "engine/scene/Component.h"
#include "game/Game.h"

namespace game {

// Presents a new lasso.
class LassoRewardScreenUI : public Component {
  COMPONENT(LassoRewardScreenUI, Component)
 public:
  void Show(bool isTutorial);
  Routine RewardLassoForEvent(std::string id);
};

}  // namespace game
