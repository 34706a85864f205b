#pragma once
#include <string>

#include "game/core/Singleton.h"

namespace game {

// Counts what is reported only the first times.
class CustomAnalyticUtils : public Singleton<CustomAnalyticUtils> {
  COMPONENT(CustomAnalyticUtils, Singleton<CustomAnalyticUtils>)
 public:
  static inline int iEachRunMissionGetCoins = 0;                 // of the present run
  static std::string getMissionIncomeGameCoinsValue(int coins);  // the band that they fall into
  static std::string getRunIncomeGameCoinsValue(
      int coins);  // the band that a run's coins fall into

  static int GetLevel();                                 // the player's, as reports count it
  static bool IsAppFirstLaterIn24Hour();                 // the player's first day
  static bool IsRecordAnalytic(const std::string& key);  // this player has been there
  static void RecordAnalytic(const std::string& key);
  static int currentAdCount();                           // advertisements seen; stops at the fifth
  static void SetCurrentAdCount(int count);
  static void upgradeGenusAfterEnableUpgradeShip();
  static void addIncomeBetweenOpenBusiness(int gameCoins);
  static void submitCoinsBetweenOpenBusiness();  // with the next cruise they begin anew
  // The bands that coins fall into: of a cruise, and of those found on the deck.
  static std::string getOpenBusinessIncomAnalyticValue(int coins);
  static std::string getPunterDropOutCoinsValue(int coins);
};

}  // namespace game
