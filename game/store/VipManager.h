#pragma once
#include "game/core/Singleton.h"
#include "game/run/AnimalPropertyController.h"

namespace game {

// The player's VIP state.
struct VipUserData {
  bool IsVipSwitchToShop = false;  // on the way from a VIP screen to the shop
};

// The player's VIP level and what it gives.
class VipManager : public Singleton<VipManager> {
  COMPONENT(VipManager, Singleton<VipManager>)
 public:
  VipUserData vipUserData;
  AnimalPropertyController animalPropertyController;

 protected:
  void OnStart() override { animalPropertyController.Init(); }
};

}  // namespace game
