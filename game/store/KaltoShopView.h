#pragma once
#include "engine/core/Math.h"
#include "engine/scene/Component.h"
#include "game/Game.h"

namespace engine {
class GridLayoutGroup;
}

namespace game {

// Makes the cards of a grid as tall as their buttons need: one, or two where text messages compete
// with quick payments.
class KaltoShopView : public Component {
  COMPONENT(KaltoShopView, Component)
 protected:
  void OnStart() override;

 private:
  Needed<GridLayoutGroup> _layout;
  Vec2 _oneBtnCellSize{660, 850}, _twoBtnCellSize{660, 1000};
};

}  // namespace game
