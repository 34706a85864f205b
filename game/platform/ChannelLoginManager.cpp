#include "game/platform/ChannelLoginManager.h"

namespace game {

FIELDS(ChannelLoginManager)

}  // namespace game
