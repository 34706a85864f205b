#pragma once
#include "engine/scene/Component.h"
#include "game/Game.h"

namespace game {

// Tells the player that progress cannot be saved, as soon as no run is disturbed by it.
class SaveFailureNotice : public Component {
  COMPONENT(SaveFailureNotice, Component)
 protected:
  void OnUpdate() override;
};

}  // namespace game
