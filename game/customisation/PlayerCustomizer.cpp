#include "game/customisation/PlayerCustomizer.h"

#include "engine/core/Log.h"

namespace game {

FIELDS(PlayerCustomizer)

bool PlayerCustomizer::randomHatIsActive() {
  NotBuilt("PlayerCustomizer::randomHatIsActive");
  return false;
}
void PlayerCustomizer::RandomHatChange() { NotBuilt("PlayerCustomizer::RandomHatChange"); }

}  // namespace game
