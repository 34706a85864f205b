#include "game/missions/MissionRewardScreen.h"

#include "game/ads_analytics/RunDistenceAnalytic.h"
#include "game/core/Auto.h"
#include "game/core/sound/AudioGlobal.h"
#include "game/missions/MissionBar.h"
#include "game/missions/MissionControllerBase.h"
#include "game/missions/MissionManager.h"

namespace game {

FIELDS(MissionRewardScreen, bars, barInDelay, barOutDelay, barInEase, barInDuration, barOutEase,
       barOutDuration, continueButton, backing, backingColor, fadeDuration)
HANDLERS(MissionRewardScreen, Continue)

Routine MissionRewardScreen::ShowMissions(bool startDark) {
  const MissionControllerBase* missions = MissionManager::Instance()->GetActiveMissionController();
  if (!missions) co_return;
  constexpr float kMixTime = 0.01f;
  AudioGlobal::SwitchToPaused(kMixTime);
  continuePressed = false;
  continueButton->SetActive(false);
  for (const auto& bar : bars) bar->object()->SetActive(false);
  backing->object()->SetActive(true);
  backing->color = startDark ? backingColor : Color{0, 0, 0, 0};
  if (!startDark) StartRoutine(Auto::ColorTo(backing, backingColor, fadeDuration));

  std::vector<int> done;
  for (const auto& progress : missions->trackedMissions)
    if (progress->missionInstance && progress->missionInstance->status == MissionStatus::complete)
      done.push_back(progress->slotIdx);
  size_t shown = 0;
  for (const int slot : done) {
    if (shown == bars.size()) break;
    bars[shown]->missionIndex = slot;
    bars[shown]->object()->SetActive(true);
    ++shown;
    co_await Auto::Wait(barInDelay);
  }
  if (shown == 0) {
    Close();
    co_return;
  }

  constexpr float kLeastShown = 1.6f;
  co_await Auto::Wait(kLeastShown);
  continueButton->SetActive(true);
  while (!continuePressed) co_await NextFrame();
  continueButton->SetActive(false);
  for (size_t i = 0; i < shown; ++i) {
    bars[i]->StartRoutine(bars[i]->OffScreen());
    co_await Auto::Wait(barOutDelay);
  }
  StartRoutine(Auto::ColorTo(backing, {0, 0, 0, 0}, fadeDuration));
  co_await Auto::Wait(barOutDuration);
  Close();
}

// It is switched on before its turn: other screens come first, and nothing may show over them.
void MissionRewardScreen::Close() {
  for (const auto& bar : bars) bar->object()->SetActive(false);
  backing->object()->SetActive(false);
  object()->SetActive(false);
}

// Each bar pays its mission at the end of its show.
void MissionRewardScreen::Continue() {
  MissionManager::Instance()->PostMissionRewards();
  RunDistenceAnalytic::Instance()->resetAttemptTime();
  continuePressed = true;
}

}  // namespace game
