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
bool DecorationData::IsDefault() const {
  NotBuilt("DecorationData::IsDefault");
  return true;
}
bool DecorationData::FitsArea(Area) const {
  NotBuilt("DecorationData::FitsArea");
  return {};
}
std::string DecorationData::GetNomePath() const {
  NotBuilt("DecorationData::GetNomePath");
  return {};
}

}  // namespace game
