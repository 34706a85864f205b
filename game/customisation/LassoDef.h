#pragma once
#include "engine/scene/SceneObject.h"
#include "game/Game.h"

namespace game {

// A lasso's model: the one that the rider swings, or one to choose.
class LassoDef : public Component {
  COMPONENT(LassoDef, Component)
 public:
  void SetPfxState(bool shown);

 private:
  Ref<SceneObject> pfx;  // some lassos sparkle
};

}  // namespace game
