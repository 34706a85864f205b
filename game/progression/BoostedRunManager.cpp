#include "game/progression/BoostedRunManager.h"

#include <utility>

#include "engine/core/Log.h"
#include "game/core/GamePrefabsLoader.h"
#include "game/core/save/Cloud.h"
#include "game/progression/ABTesting.h"
#include "game/progression/npsManager.h"
#include "game/run/GM.h"
#include "game/screens/InputBlocker.h"
#include "game/screens/TutorialController.h"
#include "game/screens/TutorialTextBox.h"
#include "game/screens/UIController.h"

namespace game {

FIELDS(BoostedRunManager, rareAnimalSpawnChanceBoostedScale, globalRareAnimalSpawnChanceScale,
       unlockLevel, ticketsFromZooTours, ticketsFromMissions)

static bool AreBoostsInTest() {
  const auto tests = ABTesting::Instance();
  return !tests->DisableBoostedRun() && !tests->NPSLegacyProgression();
}

bool BoostedRunManager::IsUnlocked() const {
  return isActive && AreBoostsInTest() && npsManager::IsActive() &&
         npsManager::Instance()->UnlockLevel() >= unlockLevel;
}

void BoostedRunManager::GiveFirstTickets(int levelBefore, int npsUnlockLevel) {
  constexpr int kFirstTickets = 5;
  if (levelBefore >= unlockLevel || npsUnlockLevel < unlockLevel || !AreBoostsInTest()) return;
  boostedRunTicketCount = kFirstTickets;
  isNoticeDue = true;
}
void BoostedRunManager::OnNPSUnlock() {
  if (!std::exchange(isNoticeDue, false)) return;
  if (SceneObject* notice = GamePrefabsLoader::LoadUiPrefabs(
          "notice/BoostedRunRoot", UIController::Instance()->uiAnim->transform()))
    notice->SetActive(true);
}

void BoostedRunManager::EarnTickets(int count) {
  if (count < 0 || !IsUnlocked()) return;
  boostedRunTicketCount += count;
  Cloud::Provider().Storage.Save();
}

// ---- the switch

void BoostedRunManager::SetBoostState(bool boosted) {
  if (!isActive) return;
  if (boosted) {
    firstBoostedRunSelected = true;
    if (const auto& box = TutorialController::Instance()->tutorialTextBox)
      box->HideTextBox("BoostedRun", "");
    UIController::Instance()->inputBlocker->ReOpenInput();
    Cloud::Provider().Storage.SaveToDisk();
  }
  isBoostActive = boosted;
  Log::Info("<color=#00FFFF>Boosted run enabled = {0}</color>", boosted ? "True" : "False");
}

bool BoostedRunManager::IsBoostActive() const {
  return isActive && isBoostActive && !GM::FightsBoss();
}

// The last ticket still covers its run; the next run is a plain one.
void BoostedRunManager::OnPlayerReset() {
  if (!IsBoostActive()) return;
  if (!CanEnableBoost()) return SetBoostState(false);
  --boostedRunTicketCount;
  Cloud::Provider().Storage.Save();
  if (!CanEnableBoost()) Log::Info("<color=#00FFFF>Out of boost tickets</color>");
}

float BoostedRunManager::RareAnimalSpawnChanceBoostedScale() const {
  return IsBoostActive() ? rareAnimalSpawnChanceBoostedScale : 1;
}
float BoostedRunManager::GlobalRareAnimalSpawnChanceScale() const {
  return IsUnlocked() ? globalRareAnimalSpawnChanceScale : 1;
}

}  // namespace game
