#include "game/screens/AsideInZoo.h"

#include "engine/animation/Animator.h"
#include "engine/core/Clock.h"
#include "engine/core/Math.h"
#include "engine/ui/CanvasGroup.h"
#include "game/screens/UIController.h"

namespace game {

FIELDS(AsideInZoo)

static constexpr float kFade = 0.12f;  // seconds

void AsideInZoo::OnUpdate() { Fade(Clock::unscaledDt() / kFade); }

void AsideInZoo::Fade(float step) {
  const auto ui = UIController::Instance();
  if (!ui || !ui->uiAnim) return;
  const bool isAside = ui->uiAnim->GetBool(UIController::animTriggerZooAnimalSelected) ||
                       ui->uiAnim->GetBool(UIController::animBoolZooHideUI);
  const Ref<CanvasGroup> group = object()->Get<CanvasGroup>();
  group->blocksTouches = !isAside;
  group->alpha = MoveTowards(group->alpha, isAside ? 0 : 1, step);
}

}  // namespace game
