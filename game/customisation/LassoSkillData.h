#pragma once
#include <memory>
#include <string>

#include "engine/core/Fields.h"
#include "game/run/Area.h"
#include "game/run/UpgradeValue.h"

namespace game {

// Upgrade: of every kind of animal. Global: of the ride.
NAMED_ENUM(SkillType, None, Upgrade, Global)

// One thing that a lasso can do: a row of "Kalto/Config/LassoSkills", with what the lasso adds.
struct LassoSkillData {
  std::string skillID;
  SkillType skillType = SkillType::None;
  UpgradeKeys propertyType{};
  std::string propertyDescribeKey;  // a sentence with a place for the value, and one for the world
  int rarity = 0;                   // the rarest stands first
  std::string color;

  float value = 0;
  Area area = Area::None;  // it helps there only; None: everywhere
  std::string areaKey;
  std::shared_ptr<const UpgradeValueModifier> modifier;  // while the lasso is equipped
};
RECORD(LassoSkillData, skillID, skillType, propertyType, propertyDescribeKey, rarity, color)

}  // namespace game
