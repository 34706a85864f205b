#include "game/run/GM.h"

#include "engine/core/Log.h"

namespace game {

FIELDS(GM)

ActiveWorldState GM::activeWorldState() const {
  NotBuilt("GM::activeWorldState");
  return ActiveWorldState::Normal;
}

}  // namespace game
