#pragma once
#include "engine/scene/Component.h"
#include "game/Game.h"

namespace game {

// Makes some levels of the worlds easier to reach in the global edition.
class ShipUpgradeTermReplace : public Component {
  COMPONENT(ShipUpgradeTermReplace, Component)
};

}  // namespace game
