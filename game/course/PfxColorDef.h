#pragma once
#include <string>

#include "engine/core/Fields.h"
#include "game/Game.h"

namespace game {

// A colour of particles, by name.
struct PfxColorDef {
  std::string key;
  Color color;
};
RECORD(PfxColorDef, key, color)

}  // namespace game
