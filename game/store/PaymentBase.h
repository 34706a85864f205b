#pragma once
#include "engine/scene/Component.h"
#include "game/Game.h"

namespace game {

// Delivers what was bought. Each edition has its own; its object's name says which.
class PaymentBase : public Component {
  COMPONENT(PaymentBase, Component)
};

}  // namespace game
