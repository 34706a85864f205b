#include "game/customisation/LassoManager.h"

#include "engine/core/Log.h"
#include "game/customisation/LassoData.h"
#include "game/run/WorldManager.h"
#include "game/run/WorldMeta.h"

namespace game {

FIELDS(LassoManager)

bool LassoManager::IsEnable() const {
  NotBuilt("LassoManager::IsEnable");
  return false;
}

void LassoManager::UpdateLassoGameData() { NotBuilt("LassoManager::UpdateLassoGameData"); }
void LassoManager::UpdateCurLasso() { NotBuilt("LassoManager::UpdateCurLasso"); }

LassoData* LassoManager::GetLassoData(const std::string&) const {
  NotBuilt("LassoManager::GetLassoData");
  return {};
}
void LassoManager::UnlockLasso(const std::string&) { NotBuilt("LassoManager::UnlockLasso"); }
LassoRewardScreenUI* LassoManager::lassoRewardScreenUI() {
  NotBuilt("LassoManager::lassoRewardScreenUI");
  return {};
}
bool LassoManager::HelpsInSelectedWorld() const {
  if (!IsEnable() || !curLasso || !curLasso->lassoData) return false;
  const LassoSkillData* skill = curLasso->lassoData->GetAreaSkill();
  const WorldMeta* world = skill ? WorldManager::Instance()->GetSelectedWorld() : nullptr;
  return world && world->area == skill->area;
}

Routine LassoManager::RewardLasso() {
  engine::NotBuilt("LassoManager::RewardLasso");
  co_return;
}
void LassoManager::Notification() { engine::NotBuilt("LassoManager::Notification"); }
bool LassoManager::IsCanLassoTutorial() const {
  engine::NotBuilt("LassoManager::IsCanLassoTutorial");
  return {};
}
bool LassoManager::IsCanPopupUI() const {
  engine::NotBuilt("LassoManager::IsCanPopupUI");
  return {};
}
Routine LassoManager::LassoTutorialPop() {
  engine::NotBuilt("LassoManager::LassoTutorialPop");
  co_return;
}
Routine LassoManager::PopupUI() {
  engine::NotBuilt("LassoManager::PopupUI");
  co_return;
}

bool LassoManager::IsHasLockSpecialLasso() const {
  engine::NotBuilt("LassoManager::IsHasLockSpecialLasso");
  return {};
}

}  // namespace game
