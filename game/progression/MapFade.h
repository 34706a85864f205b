#pragma once
#include "engine/scene/Routine.h"
#include "engine/ui/CanvasGroup.h"
#include "game/Game.h"

namespace game {

// After a stop was reached the maps go this way, even while the game is held.
Routine FadeMap(Ref<CanvasGroup> map, bool shown);

}  // namespace game
