#pragma once
#include "engine/scene/Routine.h"
#include "engine/ui/CanvasGroup.h"
#include "game/Game.h"

namespace game {

// Fades a map in or out, also while the game is held.
Routine FadeMap(Ref<CanvasGroup> map, bool shown);

}  // namespace game
