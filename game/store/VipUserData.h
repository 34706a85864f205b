#pragma once
#include <map>
#include <string>

#include "game/core/save/PersistentValue.h"

namespace game {

struct ProductData;
class VipData;

// How far the player has come as a VIP. Experience is the money that was paid, in that of the
// player's country; nothing here ever goes back.
class VipUserData {
 public:
  int GetCurrentVipLevel() const { return _vipLevel; }
  float GetCurrentVipExp() const { return _currentVipExp; }
  float GetTotalCost() const { return _currentCostTotal; }  // in our catalogue's prices

  void AddVipExp(const ProductData& product);  // the player has paid for it
  // For a payment of which each of the player's phones hears: it counts once under its name.
  void AddSharedVipExp(const ProductData& product, const std::string& name);
  void AddKTVipExp(int value);  // from the social service, in hundredths
  void AddDebugVipExp(double value);
  void UpdateVipLevel();

  // ignoreHat: its hats may still be locked.
  bool IsVipRewarded(const VipData& level, bool ignoreHat);
  CloudBool& GetRewardStateData(const VipData& level);  // its rewards have been taken
  void ChangeRewardState(VipData& level, bool isReward);

  bool IsVipSwitchToShop = false;  // on the way from a VIP screen to the shop

 private:
  void ReportLevel(int before, int after);
  void SaveAndTell();

  CloudInt _vipLevel{"VipUserData_vipLevel", PersistenceType::Highest};
  CloudFloat _currentVipExp{"VipUserData_currentVipExp", PersistenceType::Highest, Merged::BySum};
  CloudFloat _currentCostTotal{"VipUserData_currentCostTotal", PersistenceType::Highest,
                               Merged::BySum};
  CloudBool _cbFirstVipToShopBuy{"VipUserData_cbFirstVipToShopBuy", PersistenceType::Highest};
  std::map<std::string, CloudBool> _rewardStateDict;
};

}  // namespace game
