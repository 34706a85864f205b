#pragma once
#include "game/core/Singleton.h"

namespace game {

// Leads from a lock on the map to the shop's page of areas.
class UnlockMapBtn : public Singleton<UnlockMapBtn> {
  COMPONENT(UnlockMapBtn, Singleton<UnlockMapBtn>)
 public:
  void showShop();
};

}  // namespace game
