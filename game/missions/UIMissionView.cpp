#include "game/missions/UIMissionView.h"

#include "engine/core/Log.h"

namespace game {

FIELDS(UIMissionView)

void UIMissionView::RefreshUI() { engine::NotBuilt("UIMissionView::RefreshUI"); }

}  // namespace game
