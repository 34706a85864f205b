#pragma once
#include "engine/scene/Component.h"
#include "game/Game.h"

namespace game {

// Shows one picture of a sheet on this renderer; its material is shared with others.
class SetMaterialBlockUVs : public Component {
  COMPONENT(SetMaterialBlockUVs, Component)
 public:
  Vec2 uvIndex{0};      // column and row, from the upper left
  float gridCount = 8;  // pictures a side

 protected:
  void OnStart() override;
};

}  // namespace game
