#include "game/customisation/LassoManager.h"

#include "engine/core/Log.h"

namespace game {

FIELDS(LassoManager)

bool LassoManager::IsEnable() const {
  NotBuilt("LassoManager::IsEnable");
  return false;
}

CloudInt& LassoManager::playAllNumber() {
  if (!playAllNumber_)
    playAllNumber_.emplace("Lasso_PLay_Games", PersistenceType::HighestAndLatest);
  return *playAllNumber_;
}
void LassoManager::UpdateLassoGameData() { NotBuilt("LassoManager::UpdateLassoGameData"); }
void LassoManager::UpdateCurLasso() { NotBuilt("LassoManager::UpdateCurLasso"); }

}  // namespace game
