#pragma once
#include <string>
#include <vector>

#include "game/offers/RewardColumns.h"

namespace game {

// Whether a window of its own shows a gift: not, as a flat picture, or as a model.
NAMED_ENUM(DescribeType, Hide, Show, ShowAnimation)

// A part of the gift for spenders: a row of "Kalto/Config/RechargeGiftData". The row itself is the
// reward that the player sees; its `rewards` are what comes.
class RechargeGiftRewardInfo : public RewardInfo {
 public:
  bool IsOwn() override;  // all that it brings
  std::string Name();     // or how much there is of it
  SpriteRef Icon();
  bool Enable() const;  // it is shown; hidden ones come all the same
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
