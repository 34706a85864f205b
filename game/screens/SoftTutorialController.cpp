#include "game/screens/SoftTutorialController.h"

#include <algorithm>

#include "engine/core/Clock.h"
#include "engine/scene/SceneObject.h"
#include "game/course/LevelSpawner.h"
#include "game/live_events/SpecialBossManager.h"
#include "game/run/GM.h"
#include "game/run/LandingRange.h"
#include "game/run/Player.h"
#include "game/screens/TutorialController.h"
#include "game/screens/UIController.h"

namespace game {

FIELDS(SoftTutorialController, image, text, scaleCurve, colorPulse, flashScale)

static constexpr int kJumpsToRemind = 2;
static constexpr float kReminded = 0.6f;  // seconds

// Who has ridden a kilometre needs no reminder.
static bool KnowsHowToLand() {
  return std::ranges::any_of(LevelSpawner::Instance()->bestDistances,
                             [](const CloudInt& best) { return best >= 1000; });
}

bool SoftTutorialController::IsDue() {
  const auto player = Player::Instance();
  return GM::Instance()->gameState == GameState::Game && player->state == PlayerState::flying &&
         player->jumpCount <= kJumpsToRemind &&
         player->landingRange->object()->activeInHierarchy() &&
         player->landingRange->GetLandingCount() > 0 &&
         TutorialController::Instance()->activeState != eTutorialState::Active &&
         !SpecialBossManager::Instance()->bossMissionActivated() &&  // it has words of its own
         !KnowsHowToLand();
}

void SoftTutorialController::OnUpdate() {
  if (IsDue() && shown_ <= 0) shown_ = kReminded;
  const bool due = IsDue() || (shown_ > 0 && GM::Instance()->gameState == GameState::Game &&
                               !TutorialController::Instance()->TeachesToHold());
  shown_ = due ? std::max(0.0f, shown_ - Clock::unscaledDt()) : 0;
  image->object()->SetActive(due);
  text->object()->SetActive(due);
  if (!due) return;
  flashT += Clock::unscaledDt() * flashScale;
  if (flashT > 1 || UIController::Instance()->MissionsShowing()) flashT = 0;
  image->color = colorPulse.Evaluate(flashT);
  image->transform()->SetLocalScale(scaleCurve.Evaluate(flashT));
}

}  // namespace game
