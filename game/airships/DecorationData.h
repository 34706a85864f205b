#pragma once
#include <string>

#include "engine/draw/Texture.h"
#include "game/Game.h"
#include "game/run/Area.h"

namespace game {

// One decoration of the airship.
class DecorationData {
 public:
  std::string GetNameKey() const;   // its term; empty for some kinds
  SpriteRef GetIconSprite() const;  // seen from the right
  bool IsDefault() const;
  bool FitsArea(Area area) const;   // made for it, or for all
  std::string GetNomePath() const;  // template of the shelter or the ship's part
};

}  // namespace game
