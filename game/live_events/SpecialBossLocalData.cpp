#include "game/live_events/SpecialBossLocalData.h"

#include "game/ads_analytics/Report.h"
#include "game/core/EventTimer.h"
#include "game/core/KaltoEventManager.h"
#include "game/core/TimeManager.h"
#include "game/core/save/Cloud.h"
#include "game/live_events/SpecialBossManager.h"
#include "game/run/GM.h"

namespace game {

void SpecialBossLocalData::Create(const std::string& storageName) {
  presentCollected = CloudInt("SpecialBossLocalData_collected_" + storageName,
                              PersistenceType::HighestAndLatest, Merged::BySum);
  if (currentDay <= 0) currentDay = EventTimer::GetCurrentLocalDays();
}

void SpecialBossLocalData::ActivateSpecialBoss(const SpecialBossDataRef& boss) {
  const auto gm = GM::Instance();
  if (!gm->MayLeave()) return;  // else the next run would be the boss's, whatever the player chose
  gm->EndPausedRun();
  activationBossData = boss;
  currentActivationId = boss->id;
  gm->SetActiveWorldState(ActiveWorldState::Special_Boss);
  gm->TransitionToChosenGame();
  Cloud::Provider().Storage.Save();
}
void SpecialBossLocalData::DeactivateSpecialBossMission() {
  activationBossData = nullptr;
  GM::Instance()->SetActiveWorldState(ActiveWorldState::Normal);
}

void SpecialBossLocalData::ReportStart() const {
  const std::string& animal = activationBossData->animalId;
  Report("bossRunStarted", animal);
  if (activationBossData->IsOwnAnimal())
    Report("ownedBossRunStarted", animal);
  else
    Report("newBossRunStarted", animal);
}
bool SpecialBossLocalData::UsePlayTimes() {
  if (!activationBossData) return false;
  activationBossData->UsePlayTimes();
  ReportStart();
  Cloud::Provider().Storage.Save();
  return true;
}
void SpecialBossLocalData::UseAdPlayTimes() {
  if (!activationBossData) return;
  activationBossData->UseAdPlayNum();
  ReportStart();
  Cloud::Provider().Storage.Save();
}
bool SpecialBossLocalData::HasEnoughChallengeCount() const {
  return activationBossData && activationBossData->HasEnoughChallengeCount();
}
bool SpecialBossLocalData::IsCanChallengeByAd() const {
  return activationBossData && activationBossData->IsCanChallengeByAd();
}

void SpecialBossLocalData::ResetAllCurentPlayTimes() {
  for (const auto& boss : SpecialBossManager::Instance()->specialBossDatas())
    boss->ResetLocalData();
}
int SpecialBossLocalData::CheckSpecialBossNextDay() {
  const int today = EventTimer::GetCurrentLocalDays();
  // A clock that was set back brings no new plays; one that was far ahead holds none up.
  if (currentDay < today || currentDay > today + 1) {
    currentDay.Reset();
    currentDay = today;
    ResetAllCurentPlayTimes();
    Cloud::Provider().Storage.Save();
    KaltoEventManager::Instance()->PostNotify(KaltoEventKey::REFRESH_SPECIAL_BOSS_PLAY_TIMES);
  }
  return TimeManager::Day - EventTimer::GetCurrTimeLocal() % TimeManager::Day;
}

}  // namespace game
