#pragma once
#include <string>

#include "game/core/Singleton.h"
#include "game/core/save/PersistentValue.h"
#include "game/customisation/LassoDef.h"

namespace game {

class LassoProgressUI;

class LassoRewardScreenUI;
class LassoData;
// The lassos that the player can use, and what they do.
class LassoManager : public Singleton<LassoManager> {
  COMPONENT(LassoManager, Singleton<LassoManager>)
 public:
  bool IsHasLockSpecialLasso() const;  // one that can still be won
  Ref<LassoProgressUI> lassoProgressUI;
  Routine RewardLasso();  // one on trial that has become the player's
  void Notification();    // at the end of a run
  bool IsCanLassoTutorial() const;
  bool IsCanPopupUI() const;
  Routine LassoTutorialPop();
  Routine PopupUI();
  bool isShowLasspPopupUI = false;
  bool IsEnable() const;          // there are lassos to choose from
  bool isInitLassoMadel = false;  // the screen where they are chosen is open
  CloudInt playAllNumber{"Lasso_PLay_Games", PersistenceType::HighestAndLatest};  // runs with any
  void UpdateLassoGameData();                                                     // a run begins
  void UpdateCurLasso();  // back in the zoo: one on trial may be used up

  LassoData* GetLassoData(const std::string& id) const;  // null if missing
  void UnlockLasso(const std::string& id);
  LassoRewardScreenUI* lassoRewardScreenUI();  // made on first use
  Ref<LassoDef> curLasso;                      // on the rider
  // Whether the lasso on the rider helps in the world that comes next.
  bool HelpsInSelectedWorld() const;
};

}  // namespace game
