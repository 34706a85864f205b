#pragma once
#include <functional>

#include "engine/scene/Routine.h"
#include "engine/ui/CanvasGroup.h"
#include "game/Game.h"

namespace game {

// All maps come and go the same way, even while the game is held.
Routine FadeMap(Ref<CanvasGroup> map, bool shown);
// When the player leaves one: once, however often somebody taps.
Routine FadeMapAway(Ref<CanvasGroup> map, std::function<void()> next);

}  // namespace game
