#pragma once
#include "engine/scene/Component.h"
#include "game/Game.h"

namespace game {

// Leads the player between the airships: the button that takes there flashes while there is energy
// for runs in space to the full, and the one that takes back while there is none.
class SpaceZooButtonFlash : public Component {
  COMPONENT(SpaceZooButtonFlash, Component)
 protected:
  void OnEnable() override;
};

}  // namespace game
