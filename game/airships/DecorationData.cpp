#include "game/airships/DecorationData.h"

#include "engine/core/Log.h"

namespace game {

std::string DecorationData::GetNameKey() const {
  NotBuilt("DecorationData::GetNameKey");
  return {};
}
SpriteRef DecorationData::GetIconSprite() const {
  NotBuilt("DecorationData::GetIconSprite");
  return {};
}

}  // namespace game
