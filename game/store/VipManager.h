#pragma once
#include "game/core/Singleton.h"
#include "game/run/kinds/AnimalPropertyController.h"

namespace game {

class VipUIController;
class ZooAirshipRegular;
class ZooEnclosureSection;

// The player's VIP state.
struct VipUserData {
  int GetCurrentVipLevel() const;
  float GetTotalCost() const;  // that the player has spent
  bool IsVipSwitchToShop = false;  // on the way from a VIP screen to the shop
};

// What the publisher has switched on of it.
struct OnlineVipData {
  bool IsBeforeLevel1HomeBtnOpen() const;
};

// The player's VIP level and what it gives.
class VipManager : public Singleton<VipManager> {
  COMPONENT(VipManager, Singleton<VipManager>)
 public:
  bool IsVipEnable() const;
  VipUIController* vipUIMgr();
  ZooEnclosureSection* vipEnclosure() const;  // on the regular airship; null if missing
  void ConstructVipSectionGroup(ZooAirshipRegular* airship);
  OnlineVipData onlineVipData;
  VipUserData vipUserData;
  AnimalPropertyController animalPropertyController;

 protected:
  void OnStart() override { animalPropertyController.Init(); }
};

}  // namespace game
