#pragma once
#include "game/core/Singleton.h"

namespace game {

// What is checked again after a moment of the game.
struct Achievement {
  enum class Type {
    None,
    AnimalCatch,
    AnimalCatchAll,
    EndangeredAnimalCatch,
    SingleMapCatch,
    ZooLevel,
    Hatch,
    UnlockMap,
    UnlockHat
  };
};
// What it was about: a kind or an area, and further values.
struct AchievementCheckModel {
  int mActionObject = 0, mExtValue1 = 0, mExtValue2 = 0, mExtValue3 = 0;
};

// Reports what the player has reached to the shop's achievements.
class AchievementManager : public Singleton<AchievementManager> {
  COMPONENT(AchievementManager, Singleton<AchievementManager>)
 public:
  void CheckAchievement(Achievement::Type type, const AchievementCheckModel& model = {});  // saves
  void OpenAchievement();  // the platform's own screen
};

}  // namespace game
