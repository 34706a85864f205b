#include "game/core/UpdateNoticeManager.h"

namespace game {

FIELDS(UpdateNoticeManager)

}  // namespace game
