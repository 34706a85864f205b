#pragma once
#include "game/live_events/SpecialBossManager.h"
#include "game/live_events/SpecialBossNaviBaseUI.h"

namespace game {

// Leafs through the bosses.
class SpecialBossMainNaviUI : public SpecialBossNaviBaseUI {
  COMPONENT(SpecialBossMainNaviUI, SpecialBossNaviBaseUI)
 public:
  void Initialise() override;
  void RefreshView() override;
  std::function<void(const SpecialBossManager::BossPage&)> OnNaviSelectDelegate;

 private:
  std::vector<SpecialBossManager::BossPage> groupData;
};

}  // namespace game
