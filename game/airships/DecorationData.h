#pragma once
#include <string>

#include "engine/draw/Texture.h"
#include "game/Game.h"

namespace game {

// One decoration of the airship.
class DecorationData {
 public:
  std::string GetNameKey() const;   // its term; empty for some kinds
  SpriteRef GetIconSprite() const;  // seen from the right
};

}  // namespace game
