#include "game/customisation/LassoData.h"

#include "engine/core/Log.h"

namespace game {

bool LassoData::IsUnlockLasso() {
  NotBuilt("LassoData::IsUnlockLasso");
  return false;
}

const LassoSkillData* LassoData::GetAreaSkill() const {
  for (const LassoSkillData& skill : lassoSkillDatas)
    if (skill.area != Area::None) return &skill;
  return nullptr;
}

}  // namespace game
