#pragma once
#include "engine/scene/Component.h"
#include "game/Game.h"

namespace game {

// Shows its object only while a condition of the game holds. With several of them on an object all
// must hold. The screen controller asks again when something may have changed.
class UIVisibleOnCondition : public Component {
  COMPONENT(UIVisibleOnCondition, Component)
 public:
  void RunCondition();

 protected:
  void OnCreate() override;
  virtual bool ShouldBeVisible() { return true; }
};

}  // namespace game
