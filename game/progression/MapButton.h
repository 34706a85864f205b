#pragma once
#include "game/Game.h"

namespace game {

// The zoo's button of the map. It flashes when the next stop can be bought.
class MapButton : public Component {
  COMPONENT(MapButton, Component)
 public:
  static bool ShouldFlash();  // the next stop can be bought now

 protected:
  void OnEnable() override;
};

}  // namespace game
