#pragma once
#include "game/core/Singleton.h"
#include "game/core/save/PersistentValue.h"

namespace game {

class VIVOPrivilegeMainUI;

// Coins for players of one Chinese shop, each day on which they start the game from its game
// centre.
class VIVOPrivilegeManager : public KaltoSingleton<VIVOPrivilegeManager> {
  COMPONENT(VIVOPrivilegeManager, KaltoSingleton<VIVOPrivilegeManager>)
 public:
  static bool IsShowVIVOPrivilegeHome();
  bool IsLaunch() { return !isCurrentDayFormGameCenter && !isCurrentDayGet; }  // has yet to do so
  bool IsGet() { return isCurrentDayFormGameCenter && !isCurrentDayGet; }      // may take them
  bool IsNewDay();
  VIVOPrivilegeMainUI* MainUI();  // null when it cannot be made

  CloudBool isCurrentDayGet{"VIVOPrivilege_IsCurrentDayGet", PersistenceType::HighestAndLatest,
                            Merged::ByDay};
  CloudString currentDay{"VIVOPrivilege_CurrentDay", PersistenceType::HighestAndLatest,
                         Merged::ByDay};
  CloudBool isCurrentDayFormGameCenter{"VIVOPrivilege_IsCurrentDayFormGameCenter",
                                       PersistenceType::HighestAndLatest, Merged::ByDay};

 protected:
  void OnStart() override;

 private:
  void CheckDay();
  void UpfateIsFormGameCenterLaunch();  // asks the phone where the game was started from
  Ref<VIVOPrivilegeMainUI> mainUI;
};

}  // namespace game
