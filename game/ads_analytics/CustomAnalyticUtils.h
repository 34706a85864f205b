#pragma once
#include <string>

#include "game/ads_analytics/CustomAnalyticInformation.h"
#include "game/core/Singleton.h"
#include "game/core/TimeManager.h"

namespace game {

struct Mission;

// What reports count over a player's life: the first days, what is reported only once, coins
// between two cruises. Also the bands that numbers fall into before they are reported.
class CustomAnalyticUtils : public Singleton<CustomAnalyticUtils> {
  COMPONENT(CustomAnalyticUtils, Singleton<CustomAnalyticUtils>)
 public:
  static constexpr int HOUR_X_24 = TimeManager::Day, HOUR_X_48 = 2 * TimeManager::Day;

  static inline int iEachRunMissionGetCoins = 0;  // coins for missions in the present run

  // ---- the player
  static int GetLevel();  // as reports count it
  static std::string GetLevlStr();
  static std::string getShipLevelKey();  // "1" beyond the first level, else "0"
  static CustomAnalyticInformation GetUserLevelIAPAnalyticModel(const std::string& eventId,
                                                                const std::string& label);
  static std::string getMissionDifficulty(const Mission& mission);

  // ---- the first days
  static bool IsAppFirstLaterIn24Hour();
  static bool IsAppFirstLaterIn48Hour();
  static void CheckFirstBuyIapIn48Hour();  // something was bought

  // ---- what is counted, and what is told once
  static void RecordAnalytic(const std::string& key);
  static bool IsRecordAnalytic(const std::string& key);  // or a longer one that contains it
  static int currentAdCount();                           // advertisements seen; stops at the fifth
  static void SetCurrentAdCount(int count);
  static int GetAnalyticNum(const std::string& key);
  static void UpdateAnalyticNum(const std::string& key, int add);  // and saves

  // ---- coins
  static void addIncomeBetweenOpenBusiness(int gameCoins);
  static void submitCoinsBetweenOpenBusiness();      // with the next cruise they begin anew
  static void upgradeGenusAfterEnableUpgradeShip();  // a kind was upgraded; maybe the ship could be
  static std::string getOpenBusinessIncomAnalyticValue(int coins);  // of a cruise
  static std::string getRunIncomeGameCoinsValue(int coins);
  static std::string getMissionIncomeGameCoinsValue(int coins);
  static std::string getPunterDropOutCoinsValue(int coins);  // found on the deck

 protected:
  void OnCreate() override;
  void OnStart() override;

 private:
  static void ReportReturn();
};

}  // namespace game
