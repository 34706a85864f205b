#pragma once
#include "game/live_events/SpecialBossNaviBaseUI.h"

namespace game {

// Leafs through the bosses.
class SpecialBossMainNaviUI : public SpecialBossNaviBaseUI {
  COMPONENT(SpecialBossMainNaviUI, SpecialBossNaviBaseUI)
 public:
  void Initialise() override;
};

}  // namespace game
