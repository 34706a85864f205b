#include "game/offers/RechargeGiftRewardInfo.h"

#include <algorithm>

#include "engine/core/Localisation.h"
#include "game/airships/ZooAirshipManager.h"
#include "game/core/Table.h"
#include "game/progression/npsManager.h"

namespace game {

[[maybe_unused]] static const bool rechargeGiftsChecked = CheckTable<RechargeGiftRewardInfo>(
    "Kalto/Config/RechargeGiftData",
    [](const RechargeGiftRewardInfo& row, const ReadContext& place) {
      if (row.decorations.empty() && row.columns.Rewards().empty()) place.Error("brings nothing");
    });

const std::vector<RewardInfoRef>& RechargeGiftRewardInfo::rewards() {
  if (rewards_.empty()) {
    for (const std::string& id : decorations)
      rewards_.push_back(RewardInfo::Create(RewardType::Decoration, id, 1));
    const std::vector<RewardInfoRef> more = columns.Rewards();
    rewards_.insert(rewards_.end(), more.begin(), more.end());
  }
  return rewards_;
}

bool RechargeGiftRewardInfo::IsOwn() {
  return std::all_of(rewards().begin(), rewards().end(),
                     [](const RewardInfoRef& reward) { return reward->IsOwn(); });
}

std::string RechargeGiftRewardInfo::Name() {
  return nameKey.empty() ? "x" + Localisation::GroupedNumber(RewardCount())
                         : Localisation::Term(nameKey);
}

SpriteRef RechargeGiftRewardInfo::Icon() {
  SpriteRef icon = iconPath.empty() ? nullptr : Sprite::Load(iconPath);
  return icon ? icon : GetIcon();
}

bool RechargeGiftRewardInfo::Enable() const {
  if (Type == RewardType::Energy)
    return enable && ZooAirshipManager::Instance()->IsAirshipUnlocked(ZooAirshipType::SPACE);
  if (Type == RewardType::UnlockArea) return enable && !npsManager::IsActive();
  return enable;
}

}  // namespace game
