#pragma once
#include <string>
#include <vector>

#include "game/core/online/OnlineTimeDataBase.h"

namespace game {

// A product of which the player chooses a part.
struct CustomPackageItemOnlineData {
  std::string productId;
  int purchaseLimit = 100;
  std::string fixedReward;                                 // comes always
  std::vector<std::vector<std::string>> availableRewards;  // and one of each of these
};

// The block "Custom_Package_Data". Its times are those of the player's clock.
class CustomPackageOnlineData : public OnlineTimeDataBase {
 public:
  CustomPackageOnlineData() { useLocalTime = true; }
  void UpdateParamByDict(const Json& dictionary) override;
  bool IsEnable() const override { return OnlineTimeDataBase::IsEnable() && !items.empty(); }

  std::string id;  // purchases are counted and choices kept for each
  std::vector<CustomPackageItemOnlineData> items;
};

}  // namespace game
