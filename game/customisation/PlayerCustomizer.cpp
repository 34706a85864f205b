#include "game/customisation/PlayerCustomizer.h"

#include "engine/core/Log.h"

namespace game {

FIELDS(PlayerCustomizer)

bool PlayerCustomizer::randomHatIsActive() {
  NotBuilt("PlayerCustomizer::randomHatIsActive");
  return false;
}
void PlayerCustomizer::RandomHatChange() { NotBuilt("PlayerCustomizer::RandomHatChange"); }

CloudInt& PlayerCustomizer::hatIndex() {
  if (!hatIndex_) hatIndex_.emplace("hatIndex", PersistenceType::Latest);
  return *hatIndex_;
}

}  // namespace game
