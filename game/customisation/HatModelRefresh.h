#pragma once
#include "engine/scene/Component.h"
#include "game/Game.h"

namespace game {

// Shows a hat on the rider in any screen, at this object's place, and puts the old one back on.
class HatModelRefresh : public Component {
  COMPONENT(HatModelRefresh, Component)
 public:
  void RefreshHat(int hatIndex);  // below 0: the rider goes

 protected:
  void OnDisable() override;

 private:
  bool shown_ = false;
};

}  // namespace game
