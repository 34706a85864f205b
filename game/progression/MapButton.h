#pragma once
#include "game/Game.h"

namespace game {

// The zoo's button of the map. It flashes once the next stop can be reached, and no longer when the
// player has flown on.
class MapButton : public Component {
  COMPONENT(MapButton, Component)
 public:
  static bool ShouldFlash();  // for coins, or with a ticket

 protected:
  void OnEnable() override;
  void OnDisable() override { CancelCalls(); }

 private:
  void Refresh();  // it stays shown while coins come, and behind the map
  bool isReady_ = false;
};

}  // namespace game
