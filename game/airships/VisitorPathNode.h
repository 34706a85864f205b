#pragma once
#include "engine/scene/Component.h"
#include "game/Game.h"

namespace game {

// Marks a corner of the visitors' way round the decks.
class VisitorPathNode : public Component {
  COMPONENT(VisitorPathNode, Component)
};

}  // namespace game
