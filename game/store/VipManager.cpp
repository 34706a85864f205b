#include "game/store/VipManager.h"

#include "engine/core/Log.h"
namespace game {

FIELDS(VipManager)

}  // namespace game
