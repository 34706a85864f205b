#pragma once
#include "engine/ui/Text.h"
#include "game/Game.h"

namespace game {

// Until there are new draws: the day ends at midnight of UTC.
class LuckyDrawCountdown : public Component {
  COMPONENT(LuckyDrawCountdown, Component)
 public:
  static std::string GetCountdownTomorrowSeconds();

 protected:
  void OnEnable() override;

 private:
  Needed<Text> timeText;
};

}  // namespace game
