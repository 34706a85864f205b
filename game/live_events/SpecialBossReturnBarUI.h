#pragma once
#include "engine/ui/Text.h"
#include "game/Game.h"

namespace game {

// After a boss's run: leads back to ordinary ones.
class SpecialBossReturnBarUI : public Component {
  COMPONENT(SpecialBossReturnBarUI, Component)
 public:
  void Refresh();
  void OnReturnClick();

 protected:
  void OnEnable() override { Refresh(); }

 private:
  Needed<Text> bossText;
};

}  // namespace game
