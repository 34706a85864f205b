#include "game/missions/UIMissionViewWaitingPage.h"

#include <algorithm>

#include "engine/core/Clock.h"
#include "game/ads_analytics/AdManager.h"
#include "game/core/EventTimer.h"
#include "game/core/FormatText.h"
#include "game/core/Helper2D.h"
#include "game/core/online/OnlineParameter.h"
#include "game/missions/MissionControllerBase.h"
#include "game/missions/MissionManager.h"

namespace game {

FIELDS(UIMissionViewWaitingPage, textTimer, numberInQueue)
HANDLERS(UIMissionViewWaitingPage, UICallback_Invoke)

void UIMissionViewWaitingPage::Initialise(UIMissionView* view) {
  UIMissionViewPage::Initialise(view);
  const int interval = OnlineParameter::GetNewMissionIntervalTime();
  timeTillNextMission =
      static_cast<float>(std::max(0, interval - EventTimer::TimeSinceEvent("getNewMission")) +
                         interval * numberInQueue);
  ShowTime();
  initComplete = true;
}

void UIMissionViewWaitingPage::ShowTime() {
  textTimer->SetText(
      FormatTerm("missionTimer", {Helper2D::GetHM(static_cast<int>(timeTillNextMission))}));
}

void UIMissionViewWaitingPage::OnUpdate() {
  const auto missions = MissionManager::Instance();
  const MissionControllerBase* active = missions->GetActiveMissionController();
  if (!initComplete || !active) return;
  const int shown = static_cast<int>(timeTillNextMission);
  timeTillNextMission = std::max(0.0f, timeTillNextMission - Clock::dt());
  if (static_cast<int>(timeTillNextMission) != shown) ShowTime();
  if (timeTillNextMission > 0 || active->IsTrackingFull()) return;
  initComplete = false;  // where nothing fits, only a new view tries again
  missions->AdSuccessNewMission(true);
}

void UIMissionViewWaitingPage::UICallback_Invoke() {
  if (MissionManager::Instance()->GetActiveMissionController())
    AdManager::Instance()->ShowAd_NewMission();
}

std::string UIMissionViewWaitingPage::secondToNormalTime(int seconds) {
  return Helper2D::GetHMSTruncated(seconds);
}

}  // namespace game
