#pragma once
#include <string>

#include "engine/scene/Component.h"
#include "game/platform/AndroidCaller.h"

namespace game {

// The achievements at the player's shop.
struct KaltoNxoAchievement {
  static void achievementsOpen() { KaltoNxoAccountForAndroid.Call("achievementsOpen"); }
  static void achievementsUnlock(const std::string& achievementStr) {
    KaltoNxoAccountForAndroid.Call("achievementsUnlock", achievementStr);
  }
  static void achievementsUnlock(const std::string& achievementStr, int step) {
    KaltoNxoAccountForAndroid.Call("achievementsUnlock", achievementStr, step);
  }
  static void getAchievementSteps(const Component* obj, const std::string& callbackMethod) {
    if (obj && obj->object() && !callbackMethod.empty())
      KaltoNxoAccountForAndroid.Call("getAchievementSteps", obj->name(), callbackMethod);
  }
  static float getProgressForAchievement(const std::string& /*achievementStr*/) { return 0; }
};

}  // namespace game
