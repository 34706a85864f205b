/*
 * Holds one reward and the widgets that present it, with handlers for buying it and for tapping
 * its lock.
 */
#pragma once
#include <memory>

#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/Game.h"

namespace game {

class GoodsPicture;
class RewardData;

// Something that presents can buy.
class SpecialBossRewardItemUI : public Component {
  COMPONENT(SpecialBossRewardItemUI, Component)
 public:
  void RefreshView(const std::shared_ptr<RewardData>& reward);
  void OnExchange();
  void OnLockClick();

 protected:
  void OnCreate() override;

 private:
  void RefreshRewardState(bool isOwn);
  Needed<SceneObject> rewardBtn, rewardedBtn, lockedBtn;
  Needed<Text> titleText, presentText;
  Needed<Image> presentIcon;
  Needed<GoodsPicture> icon;
  // Null until RefreshView; shared, so the reward lives at least as long as it is shown here.
  std::shared_ptr<RewardData> specialBossReward;
};

}  // namespace game
