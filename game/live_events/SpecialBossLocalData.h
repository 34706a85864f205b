#pragma once
#include <string>

#include "game/core/save/PersistentValue.h"
#include "game/live_events/SpecialBossData.h"

namespace game {

// What is kept of the boss challenge, and the boss that is being challenged: no longer than the
// program runs.
class SpecialBossLocalData {
 public:
  void Create(const std::string& storageName);

  void ActivateSpecialBoss(const SpecialBossDataRef& boss);  // and rides to it
  void DeactivateSpecialBossMission();
  bool IsBossMissionActivated() const { return activationBossData != nullptr; }
  const SpecialBossDataRef& GetActivateBossData() const { return activationBossData; }
  bool IsPurchased() const { return isPurchased; }  // its bundle was bought

  // ---- plays of the boss that is being challenged
  bool UsePlayTimes();
  void UseAdPlayTimes();
  bool HasEnoughChallengeCount() const;
  bool IsCanChallengeByAd() const;
  // Gives them all back on a new day. Seconds until the next one begins.
  int CheckSpecialBossNextDay();

  CloudInt presentCollected{"SpecialBossLocalData_collected_", PersistenceType::HighestAndLatest,
                            Merged::BySum};

 private:
  void ResetAllCurentPlayTimes();
  void ReportStart() const;

  CloudInt currentDay{"SpecialBossLocalData_current_day",
                      PersistenceType::Highest};  // of the plays
  CloudString currentActivationId{"SpecialBossLocalData_currentActivationId",
                                  PersistenceType::HighestAndLatest};
  CloudBool isPurchased{"SpecialBossLocalData_isPurchased", PersistenceType::Highest};
  SpecialBossDataRef activationBossData;
};

}  // namespace game
