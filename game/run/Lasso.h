#pragma once
#include "engine/scene/Component.h"
#include "game/Game.h"

namespace game {

class Rope;

// Keeps the lasso's ring on the ground below the flying rider.
class Lasso : public Component {
  COMPONENT(Lasso, Component)
 public:
  static constexpr int kOrder = 5;  // after the rider

  Ref<Rope> rope;

 protected:
  void OnLateUpdate() override;
};

}  // namespace game
