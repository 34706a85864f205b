#pragma once
#include "engine/ui/Text.h"
#include "game/live_events/SpecialBossNaviBaseUI.h"

namespace game {

// Leafs through the boss missions; the chosen one comes next, and always.
class BossMissionDebugUI : public SpecialBossNaviBaseUI {
  COMPONENT(BossMissionDebugUI, SpecialBossNaviBaseUI)
 public:
  static void ShowBossMissionUI();
  static void HideBossMissionUI();
  void OnCloseClick() { HideBossMissionUI(); }
  void OnActiveClick();

  void Initialise() override;
  void RefreshView() override;

 private:
  Needed<Text> bossMissionNameTxt;
  int BossMissionPreIndex = 10000;  // the first boss mission's id
  inline static Ref<BossMissionDebugUI> bossMissionDebugUI;
};

}  // namespace game
