#pragma once
#include "game/live_events/SpecialBossNaviBaseUI.h"

namespace game {

// Leafs through what presents can buy.
class SpecialBossRewardNaviUI : public SpecialBossNaviBaseUI {
  COMPONENT(SpecialBossRewardNaviUI, SpecialBossNaviBaseUI)
 public:
  void Initialise() override;
};

}  // namespace game
