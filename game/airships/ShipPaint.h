#pragma once
#include <utility>
#include <vector>

#include "engine/draw/ModelRenderer.h"
#include "game/Game.h"

namespace game {

// The colours of the hull from one visual level of the ship on.
struct ShipLook {
  int fromLevel = 0;
  ModelColors colors;
};
RECORD(ShipLook, fromLevel, colors)

// Paints the ship in the colours of the world that it has reached, or whose park the player chose.
class ShipPaint : public Component {
  COMPONENT(ShipPaint, Component)
 public:
  void Paint(SceneObject* part, int visualLevel);  // and what hangs on it, but no decoration

  std::vector<ShipLook> looks;  // by level, the lowest first; below the first the models' own

 private:
  std::vector<std::pair<Ref<ModelRenderer>, ModelColors>> own_;  // as they came
};

}  // namespace game
