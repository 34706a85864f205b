#pragma once
#include "engine/scene/Component.h"
#include "game/Game.h"

namespace game {

// The home of one kind of animals on the airship.
class ZooEnclosureSection : public Component {
  COMPONENT(ZooEnclosureSection, Component)
 public:
  Ref<ZooEnclosureSection> nextEnclosure;  // on the same airship
};

}  // namespace game
