#pragma once
#include "game/core/Singleton.h"

namespace game {

// Daily privileges of one Chinese shop.
class VIVOPrivilegeManager : public KaltoSingleton<VIVOPrivilegeManager> {
  COMPONENT(VIVOPrivilegeManager, KaltoSingleton<VIVOPrivilegeManager>)
 public:
  static bool IsShowVIVOPrivilegeHome();
};

}  // namespace game
