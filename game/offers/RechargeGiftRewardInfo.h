#pragma once
#include <string>
#include <vector>

#include "game/offers/RewardColumns.h"

namespace game {

NAMED_ENUM(DescribeType, Hide, Show,
           ShowAnimation)  // whether a window of its own shows it, and how

// Something that such a gift holds: a row of "Kalto/Config/RechargeGiftData". What the player sees
// of it is the reward that the row itself is; what it brings are its `rewards`.
class RechargeGiftRewardInfo : public RewardInfo {
 public:
  bool IsOwn() override;  // all that it brings
  std::string Name();     // or how much there is of it
  SpriteRef Icon();
  bool Enable() const;  // the player knows such things; it comes all the same
  const std::vector<RewardInfoRef>& rewards();

  DescribeType describeType{};
  std::string iconPath, nameKey;
  bool enable = false;
  std::vector<std::string> decorations;
  RewardColumns columns;
  using RewardInfo::rewardCount;

 private:
  std::vector<RewardInfoRef> rewards_;
};

inline void VisitRecord(RechargeGiftRewardInfo& row, FieldVisitor& visit) {
  visit("rewardId", row.GoodsId);
  visit("type", row.Type);
  visit("describeType", row.describeType);
  visit("rewardCount", row.rewardCount);
  visit("iconPath", row.iconPath);
  visit("nameKey", row.nameKey);
  visit("enable", row.enable);
  visit("decorations", row.decorations);
  VisitRecord(row.columns, visit);
}

}  // namespace game
