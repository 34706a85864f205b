#pragma once
#include "engine/scene/Component.h"
#include "game/Game.h"

namespace game {

// The shop's building on the airship: a tap opens the store.
class ZooShop : public Component {
  COMPONENT(ZooShop, Component)
 public:
  void OnSelected();

  Vec3 focusOffset{0};  // of the zoo's camera
  float focusOffsetZ = 0;
};

}  // namespace game
