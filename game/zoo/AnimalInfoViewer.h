#pragma once
#include "engine/scene/Component.h"
#include "game/Game.h"

namespace game {

// What the zoo tells of an animal or its enclosure.
class AnimalInfoViewer : public Component {
  COMPONENT(AnimalInfoViewer, Component)
 public:
  void Hide();
};

}  // namespace game
