#pragma once
#include <string>
#include <vector>

#include "game/core/online/OnlineTimeDataBase.h"

namespace game {

// A time in which one large enough purchase earns a gift: the block "Purchase_Event_Single".
class RechargeGiftOnlineData : public OnlineTimeDataBase {
 public:
  void UpdateParamByDict(const Json& dictionary) override;
  // As it is kept with the player's progress. The price of a single currency is not.
  std::string GetSaveValue() const;
  static RechargeGiftOnlineData LoadFormData(const std::string& saved);

  const std::vector<std::string>& RewardList() const {
    return rewardList;
  }                                                     // "thanks_hat", "coinsx3"
  double Price() const { return price; }                // a price point
  double SpecialPrice() const { return specialPrice; }  // in the money of one currency
  const std::string& SpecialCurrency() const { return specialCurrency; }
  const std::string& DateValue() const {
    return dateValue;
  }  // names the time; empty: there is none

 private:
  std::vector<std::string> rewardList;
  double price = 0, specialPrice = 0;
  std::string specialCurrency, dateValue;
};

}  // namespace game
