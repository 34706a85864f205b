#pragma once
#include <string>

#include "engine/draw/Texture.h"
#include "game/Game.h"

namespace game {

// Somebody who speaks to the player.
struct CharacterDef {
  std::string name;
  SpriteRef portrait;
  Color portraitFrameColour, barColour;
};
RECORD(CharacterDef, name, portrait, portraitFrameColour, barColour)

}  // namespace game
