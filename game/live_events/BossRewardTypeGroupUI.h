#pragma once
#include <memory>

#include "engine/ui/Text.h"
#include "game/Game.h"

namespace game {

class RewardData;
struct RewardGroupData;

// Rewards of one kind, with a title.
class BossRewardTypeGroupUI : public Component {
  COMPONENT(BossRewardTypeGroupUI, Component)
 public:
  void RefreshView(const RewardGroupData& group);
  void AddRewardItem(const std::shared_ptr<RewardData>& reward);

 private:
  Needed<Text> titleTxt;
  Needed<Transform> contextTrans;
};

}  // namespace game
