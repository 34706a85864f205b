#pragma once
#include "game/Game.h"

namespace game {

// The zoo's button of the map. It flashes when the next stop can be paid as it comes up.
class MapButton : public Component {
  COMPONENT(MapButton, Component)
 public:
  bool ShouldFlash() const;

 protected:
  void OnEnable() override;
};

}  // namespace game
