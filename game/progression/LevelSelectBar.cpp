#include "game/progression/LevelSelectBar.h"

#include "game/course/LevelSpawner.h"
#include "game/progression/ZooAirshipUpgradeManager.h"

namespace game {

FIELDS(LevelSelectBar, levelIndex, unlockedParent, lockedParent, buyButton, animalCountText,
       unlockCost)

void LevelSelectBar::RefreshLevelBarState() {
  auto* progress = ZooAirshipUpgradeManager::Instance()->GetActiveUpgradeController();
  if (!progress) return;
  const int last = progress->LastUnlockedAreaIdx();
  lockedParent->SetActive(last < levelIndex);
  unlockedParent->SetActive(last >= levelIndex);
  buyButton->SetActive(last + 1 == levelIndex);
  if (last + 1 == levelIndex)
    unlockCost->text = std::to_string(LevelSpawner::Instance()->GetNextUnlockCost());
}

}  // namespace game
