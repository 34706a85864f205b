#pragma once
#include "game/store/ChinaChannelPanelRevive.h"

namespace game {

// Rides on with a revive that the player was given earlier.
class RevivePanelButton : public Component {
  COMPONENT(RevivePanelButton, Component)
 public:
  void Click();

 private:
  RevivePanelButtonType use = RevivePanelButtonType::UseChance;
  Ref<ChinaChannelPanelRevive> revivePanel;
};

}  // namespace game
