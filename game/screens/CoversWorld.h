#pragma once
#include "engine/draw/Camera.h"
#include "game/Game.h"

namespace game {

// On what hides the whole world, such as the backdrop of the shop: nothing is drawn behind it.
class CoversWorld : public Component {
  COMPONENT(CoversWorld, Component)
 protected:
  void OnEnable() override;
  void OnDisable() override;

 private:
  static inline int covers = 0;  // several may lie over each other
  static inline Ref<Camera> camera;
  static inline LayerMask seen = 0;  // what it drew before
  static inline ClearKind clear = ClearKind::Sky;
};

}  // namespace game
