#include "game/progression/MapFade.h"

#include "engine/core/Clock.h"

namespace game {

Routine FadeMap(Ref<CanvasGroup> map, bool shown) {
  constexpr float kSeconds = 0.3f;
  for (float left = kSeconds; left > 0; left -= Clock::unscaledDt()) {
    map->alpha = shown ? 1 - left / kSeconds : left / kSeconds;
    co_await NextFrame();
  }
  map->alpha = shown ? 1 : 0;
}

}  // namespace game
