#pragma once
#include <string>
#include <vector>

#include "game/core/online/OnlineTimeDataBase.h"

namespace game {

// A time in which one large enough purchase earns a gift: the block "Purchase_Event_Single".
class RechargeGiftOnlineData : public OnlineTimeDataBase {
 public:
  void UpdateParamByDict(const Json& dictionary) override;
  // As it is kept with the player's progress, without the special price.
  std::string GetSaveValue() const;
  static RechargeGiftOnlineData LoadFormData(const std::string& saved);

  const std::vector<std::string>& RewardList() const { return rewardList; }  // "thanks_hat"
  const std::string& DateValue() const { return dateValue; }  // names the time; empty: none
  double Price() const { return price; }                      // a price point
  double SpecialPrice() const { return specialPrice; }        // in SpecialCurrency
  const std::string& SpecialCurrency() const { return specialCurrency; }

 private:
  std::vector<std::string> rewardList;
  double price = 0, specialPrice = 0;
  std::string specialCurrency, dateValue;
};

}  // namespace game
