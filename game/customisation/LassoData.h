#pragma once
#include <string>
#include <vector>

#include "game/customisation/LassoSkillData.h"

namespace game {

// What is known of one lasso.
class LassoData {
 public:
  bool IsUnlockLasso();
  const LassoSkillData* GetAreaSkill() const;  // the first that is bound to a world; null: none

  std::string lassoID;
  std::vector<LassoSkillData> lassoSkillDatas;
};

}  // namespace game
