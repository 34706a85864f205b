#pragma once
#include <string>
#include <vector>

#include "engine/core/Fields.h"
#include "engine/core/Names.h"
#include "game/core/Singleton.h"
#include "game/core/save/PersistentValue.h"

namespace game {

NAMED_ENUM(AchievementType, None, AnimalCatch, AnimalCatchAll, EndangeredAnimalCatch,
           SingleMapCatch, ZooLevel, Hatch, UnlockMap, UnlockHat)

// What is checked again after a moment of the game.
struct Achievement {
  using Type = AchievementType;
};
// What it was about: a kind or an area, and further values.
struct AchievementCheckModel {
  int mActionObject = 0, mExtValue1 = 0, mExtValue2 = 0, mExtValue3 = 0;
};

// A line of Kalto/Config/AchievementConfig.
struct AchievementModel {
  int AchievementId = 0, PointValue = 0;
  AchievementType Type = AchievementType::None;
  std::string mObjectStr;  // the kind or the area it is about
  int vaule = 0;           // how many it takes
  std::string description;
  std::vector<std::string> platforms;  // "Android", "IOS"
  std::string androidId, iosId;        // as the shops call it
};
RECORD(AchievementModel, AchievementId, PointValue, Type, mObjectStr, vaule, description, platforms,
       androidId, iosId)

// Reports what the player has reached to the shop's achievements.
class AchievementManager : public Singleton<AchievementManager> {
  COMPONENT(AchievementManager, Singleton<AchievementManager>)
 public:
  void CheckAchievement(Achievement::Type type, const AchievementCheckModel& model = {});  // saves
  void SubmitAllUnlockAchievement();  // the player has logged in
  void OpenAchievement();             // the platform's own screen

 protected:
  void OnCreate() override;
  void OnStart() override;
  void OnDestroy() override;

 private:
  struct Entry {
    AchievementModel model;
    CloudBool reached;
  };
  static bool IsReached(const AchievementModel& model);  // as the game stands
  void Check(Entry& entry, bool reached) const;
  void CheckType(Achievement::Type type, const std::string& object = "");
  void Submit(const Entry& entry) const;
  std::vector<Entry> entries_;
};

}  // namespace game
