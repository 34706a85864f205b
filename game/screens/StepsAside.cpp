#include "game/screens/StepsAside.h"

#include "engine/core/Clock.h"
#include "engine/core/Math.h"
#include "engine/ui/CanvasGroup.h"

namespace game {

FIELDS(StepsAside)

void StepsAside::OnUpdate() {
  constexpr float kFade = 0.12f;  // seconds
  Fade(Clock::unscaledDt() / kFade);
}

void StepsAside::Fade(float step) {
  const bool isAside = IsAside();
  const Ref<CanvasGroup> group = object()->Get<CanvasGroup>();
  group->blocksTouches = !isAside;
  group->alpha = MoveTowards(group->alpha, isAside ? 0 : 1, step);
}

}  // namespace game
