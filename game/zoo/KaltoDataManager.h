#pragma once
#include <string>

#include "game/core/Singleton.h"
#include "game/core/save/PersistentValue.h"

namespace game {

// What the zoo's guides have shown, and a few values that rooms share.
class KaltoDataManager : public Singleton<KaltoDataManager> {
  COMPONENT(KaltoDataManager, Singleton<KaltoDataManager>)
 public:
  bool IsGuideOpenBusiness() const { return !IsFinishGuideOpenBusiness(); }  // still to come
  bool IsFinishGuideOpenBusiness() const;  // the player knows how to open the zoo
  void FinishGuideOpenBusiness();          // and saves
  bool IsGuideZooUpdate() const;           // still to come
  void FinishGuideZooUpdate();
  const std::string& EnterChristmasType() const { return mEnterChristmasType; }
  void SetEnterChristmasType(const std::string& type);  // the first one stays

  bool mIsInitView = false;  // a screen is being filled: its changes are not the player's
  bool mIsCanVisit = false;  // the cruise that waits has been reported
  int mScore = 0;            // metres of the last run
  bool mFirstOpenGatesVideoAd = false;  // the next video for more visitors is the guide's

 private:
  CloudBool mIsGuideOpenBusiness{"IsGuideOpenBusiness", PersistenceType::Highest};
  CloudBool mIsGuideZooUpdate{"IsGuideZooUpdate", PersistenceType::Highest};
  std::string mEnterChristmasType;
};

}  // namespace game
