#include "game/customisation/HatDef.h"

#include "engine/core/Log.h"

namespace game {

FIELDS(HatDef)

std::string HatDef::hatName() const {
  engine::NotBuilt("HatDef::hatName");
  return {};
}

}  // namespace game
