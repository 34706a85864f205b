#include "game/screens/SoftTutorialController.h"

#include "engine/core/Clock.h"
#include "engine/scene/SceneObject.h"
#include "game/run/GM.h"
#include "game/run/LandingRange.h"
#include "game/run/Player.h"
#include "game/screens/TutorialController.h"
#include "game/screens/UIController.h"

namespace game {

FIELDS(SoftTutorialController, image, text, scaleCurve, colorPulse, flashScale)

static constexpr int kJumpsToRemind = 2;

bool SoftTutorialController::IsDue() {
  const auto player = Player::Instance();
  return GM::Instance()->gameState == GameState::Game && player->state == PlayerState::flying &&
         player->jumpCount <= kJumpsToRemind &&
         player->landingRange->object()->activeInHierarchy() &&
         player->landingRange->GetLandingCount() > 0 &&
         TutorialController::Instance()->activeState != eTutorialState::Active;
}

void SoftTutorialController::OnUpdate() {
  const bool due = IsDue();
  image->object()->SetActive(due);
  text->object()->SetActive(due);
  if (!due) return;
  flashT += Clock::unscaledDt() * flashScale;
  if (flashT > 1 || UIController::Instance()->MissionsShowing()) flashT = 0;
  image->color = colorPulse.Evaluate(flashT);
  image->transform()->SetLocalScale(scaleCurve.Evaluate(flashT));
}

}  // namespace game
