#pragma once
#include "engine/scene/Component.h"
#include "game/Game.h"

namespace game {

// On the contents of a list: each time they are shown they begin at the top.
class ScrollViewContentPosReset : public Component {
  COMPONENT(ScrollViewContentPosReset, Component)
 protected:
  void OnEnable() override;
};

}  // namespace game
