#pragma once
#include "game/Game.h"

namespace game {

// The zoo's button of the map. It flashes when the next stop can be reached.
class MapButton : public Component {
  COMPONENT(MapButton, Component)
 public:
  static bool ShouldFlash();  // for coins, or with a ticket

 protected:
  void OnEnable() override;
};

}  // namespace game
