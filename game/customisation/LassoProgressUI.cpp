#include "game/customisation/LassoProgressUI.h"

#include "engine/core/Log.h"

namespace game {

FIELDS(LassoProgressUI)

void LassoProgressUI::RefreshView() { engine::NotBuilt("LassoProgressUI::RefreshView"); }

}  // namespace game
