#pragma once
#include <string>

#include "engine/scene/SceneObject.h"
#include "game/Game.h"

namespace game {

// A hat's model. Its name is the key of its text.
class HatDef : public Component {
  COMPONENT(HatDef, Component)
 public:
  std::string hatName() const;
};

}  // namespace game
