#pragma once
#include "engine/scene/SceneObject.h"
#include "game/Game.h"
#include "game/core/online/OnlineDataBase.h"

namespace game {

// Other games of one Chinese shop.
class MoreGame4399 : public Component {
  COMPONENT(MoreGame4399, Component)
 public:
  static OnlineDataBase& online4399HandOutData();
};

}  // namespace game
