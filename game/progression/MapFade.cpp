#include "game/progression/MapFade.h"

#include <algorithm>
#include <utility>

#include "engine/core/Clock.h"

namespace game {

Routine FadeMap(Ref<CanvasGroup> map, bool shown) {
  constexpr float kSeconds = 0.3f;
  for (float left = kSeconds; left > 0; left -= Clock::unscaledDt()) {
    // Leaving, it never grows clearer again: it may be on its way in or out already.
    map->alpha = shown ? 1 - left / kSeconds : std::min(map->alpha, left / kSeconds);
    co_await NextFrame();
  }
  map->alpha = shown ? 1 : 0;
}

Routine FadeMapAway(Ref<CanvasGroup> map, std::function<void()> next) {
  if (!std::exchange(map->interactable, false)) co_return;
  co_await FadeMap(map, false);
  next();
}

}  // namespace game
