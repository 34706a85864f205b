#pragma once
#include "engine/scene/Component.h"
#include "game/Game.h"

namespace game {

// The engine of the bus that brings visitors: it roars the further it is from the airship.
class AudioPunterBus : public Component {
  COMPONENT(AudioPunterBus, Component)
 protected:
  void OnUpdate() override;
};

}  // namespace game
