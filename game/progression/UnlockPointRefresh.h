#pragma once
#include "engine/ui/Text.h"
#include "game/Game.h"

namespace game {

// The map's button that pays with an unlock point.
class UnlockPointRefresh : public Component {
  COMPONENT(UnlockPointRefresh, Component)
 public:
  void RefreshUnlockPoint();
  void OnMapUpgradeClick();  // the point is spent when the stop is reached

 protected:
  void OnCreate() override;
  void OnEnable() override { RefreshUnlockPoint(); }

 private:
  Ref<Text> unlockPointTxt;
};

}  // namespace game
