#pragma once
#include "game/core/Singleton.h"

namespace game {

// Reports what the player has reached to the shop's achievements.
class AchievementManager : public Singleton<AchievementManager> {
  COMPONENT(AchievementManager, Singleton<AchievementManager>)
 public:
  void OpenAchievement();  // the platform's own screen
};

}  // namespace game
