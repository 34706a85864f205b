#pragma once
#include <string>

#include "game/core/Singleton.h"
#include "game/run/kinds/AnimalPropertyController.h"

namespace game {

class VipUIController;
struct ProductData;
class ZooAirshipRegular;
class ZooEnclosureSection;

// The player's VIP state.
struct VipUserData {
  void AddVipExp(const ProductData& product);  // it was paid for
  int GetCurrentVipLevel() const;
  float GetTotalCost() const;  // that the player has spent
  bool IsVipSwitchToShop = false;  // on the way from a VIP screen to the shop
};

// What the publisher has switched on of it.
struct OnlineVipData {
  bool IsBeforeLevel1HomeBtnOpen() const;
};

// What prices are worth in the money of the player's country.
struct VipExpData {
  std::string GetCurrentCurrency() const;  // "USD"
  void SetCurrentCurrency(const std::string& currency);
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
  VipExpData vipExpData;
  AnimalPropertyController animalPropertyController;

 protected:
  void OnStart() override { animalPropertyController.Init(); }
};

}  // namespace game
