#pragma once
#include <map>
#include <string>
#include <vector>

#include "game/core/save/PersistentValue.h"
#include "game/platform/KaltoNxoProductData.h"

namespace game {

// What price points are worth in the money of the player's country, and how that is written. The
// first line of "Kalto/Config/VipExpConfig" names the currencies, the second how they are written.
class VipExpData {
 public:
  double GetVipExp(double priceId);  // the same number for a price point that the table lacks
  // What the player has paid, also while the shop has not named its price yet.
  double Paid(const KaltoNxoProductData& product);
  std::string GetCurrentCurrency();  // "USD"
  void SetCurrentCurrency(const std::string& currency);
  // In the player's own money: "$4" and "$0.50", but "4.5元" in the Chinese editions.
  std::string InMoney(double amount);

 private:
  std::string GetCurrencyCharStr();  // "${0}"
  void Read();
  std::vector<std::string> currencies_;  // as the columns stand
  std::map<std::string, std::string> _currencyStrDict;
  std::map<double, std::vector<double>> _expDataDict;  // by price point, a value a currency
  CloudString _currentCurrency{"VipUserData_currentCurrency", PersistenceType::HighestAndLatest};
};

}  // namespace game
