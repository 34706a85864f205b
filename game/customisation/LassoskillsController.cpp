#include "game/customisation/LassoskillsController.h"

#include "game/customisation/LassoData.h"
#include "game/run/UpgradeManager.h"
#include "game/run/kinds/AnimalManager.h"
#include "game/run/kinds/AnimalMeta.h"

namespace game {
namespace {

template <class Change>
void ForContainersOf(const LassoSkillData& skill, Change change) {
  if (skill.skillType == SkillType::Global)
    return change(UpgradeManager::Instance()->GlobalUpgrades);
  for (AnimalMeta* kind : AnimalManager::Instance()->GetAnimalsMeta()) change(kind->animalUpgrades);
}

}  // namespace

void LassoskillsController::UpdateSkillsEffect(LassoData& lasso) {
  RemoveSkillsEffect(lasso);
  lasso.isAddLassoSkill = true;
  for (LassoSkillData& skill : lasso.lassoSkillDatas) {
    skill.modifier = std::make_shared<UpgradeValueModifier>(
        UpgradeValueModifier{skill.propertyType, skill.value});
    ForContainersOf(skill, [&](UpgradeContainer& stats) { stats.ApplyModifier(skill.modifier); });
  }
}

void LassoskillsController::RemoveSkillsEffect(LassoData& lasso) {
  if (!lasso.isAddLassoSkill) return;
  lasso.isAddLassoSkill = false;
  for (LassoSkillData& skill : lasso.lassoSkillDatas)
    ForContainersOf(skill, [&](UpgradeContainer& stats) { stats.RemoveModifier(skill.modifier); });
}

}  // namespace game
