#pragma once
#include <memory>

#include "engine/scene/SceneObject.h"
#include "game/Game.h"

namespace game {

class LassoData;
// A lasso's model: the one that the rider swings, or one to choose.
class LassoDef : public Component {
  COMPONENT(LassoDef, Component)
 public:
  void SetPfxState(bool shown);

  std::shared_ptr<LassoData> lassoData;

 private:
  Ref<SceneObject> pfx;  // some lassos sparkle
};

}  // namespace game
