#pragma once
#include <string>

#include "engine/core/Fields.h"
#include "game/Game.h"

namespace game {

// A number that changes how a sound event sounds.
struct SoundParam {
  std::string param;
  float value = 0;
};
RECORD(SoundParam, param, value)

}  // namespace game
