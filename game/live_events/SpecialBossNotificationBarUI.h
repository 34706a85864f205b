#pragma once
#include "engine/ui/Image.h"
#include "game/live_events/SpecialBossData.h"

namespace game {

// After a boss's run: offers its animal to a player who hasn't tamed it.
class SpecialBossNotificationBarUI : public Component {
  COMPONENT(SpecialBossNotificationBarUI, Component)
 public:
  void RefreshBarUI(const SpecialBossDataRef& boss);
  void OnHandler();

 private:
  static bool IsDue(const SpecialBossData& boss);
  Needed<Image> iconImg;
  SpecialBossDataRef specialBossData;
};

}  // namespace game
