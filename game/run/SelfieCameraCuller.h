#pragma once
#include <vector>

#include "engine/core/Layers.h"
#include "engine/physics/Collider.h"
#include "game/Game.h"

namespace game {

class Obstacle;

// Hides what comes between the selfie camera and the animal.
class SelfieCameraCuller : public Component {
  COMPONENT(SelfieCameraCuller, Component)
 public:
  void ClearCulling();  // shows everything again

 protected:
  void OnUpdate() override;

 private:
  void Show(Collider* collider, bool shown) const;
  void ShowSideWalls(const Obstacle* wall, bool shown) const;

  bool sideCuller = false;  // takes the whole side of the course away at once
  LayerMask cullLayers;
  float radius = 0, distance = 0;  // metres
  Ref<Renderer> floor;             // a side culler's: what the hidden side stood on
  std::vector<Ref<Collider>> prevHits, currentlyCulled, colliders, temp;
};

}  // namespace game
