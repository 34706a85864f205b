#include "game/screens/UnderWords.h"

#include "engine/core/Clock.h"
#include "engine/core/Math.h"
#include "engine/ui/CanvasGroup.h"
#include "game/screens/TutorialController.h"
#include "game/screens/TutorialTextBox.h"

namespace game {

FIELDS(UnderWords)

static constexpr float kFade = 0.15f;  // seconds

void UnderWords::OnUpdate() { Fade(Clock::unscaledDt() / kFade); }

void UnderWords::Fade(float step) {
  const auto lessons = TutorialController::Instance();
  const bool isCovered =
      lessons && lessons->tutorialTextBox && lessons->tutorialTextBox->object()->activeInHierarchy();
  const Ref<CanvasGroup> group = object()->Get<CanvasGroup>();
  group->blocksTouches = !isCovered;
  group->alpha = MoveTowards(group->alpha, isCovered ? 0 : 1, step);
}

}  // namespace game
