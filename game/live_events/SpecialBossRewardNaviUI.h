#pragma once
#include "game/live_events/SpecialBossManager.h"
#include "game/live_events/SpecialBossNaviBaseUI.h"

namespace game {

// Leafs through what presents can buy.
class SpecialBossRewardNaviUI : public SpecialBossNaviBaseUI {
  COMPONENT(SpecialBossRewardNaviUI, SpecialBossNaviBaseUI)
 public:
  void Initialise() override;
  void RefreshView() override;
  std::function<void(const SpecialBossManager::RewardPage&)> OnNaviSelectDelegate;

 private:
  std::vector<SpecialBossManager::RewardPage> groupData;
};

}  // namespace game
