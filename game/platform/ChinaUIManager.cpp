#include "game/platform/ChinaUIManager.h"

namespace game {

FIELDS(ChinaUIManager)

}  // namespace game
