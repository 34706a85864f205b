#pragma once
#include <map>
#include <string>

#include "game/Game.h"
#include "game/ads_analytics/AdvertLogicType.h"

namespace game {

struct OnlineAdvertLogicItemData {
  bool IsEnable() const;

  bool isOpen = false;
  std::string region;  // "global" or "china"; without one the rule never counts
  int firstIntValue = 0, secondIntValue = 0, thirdIntValue = 0;
};

// When videos are offered and how much they multiply, and how long full-screen advertisements keep
// away: the online block "Advert_Logic_Data". A rule that is missing or off leaves the default.
class OnlineAdvertLogicData {
 public:
  void Init();
  bool IsEnableType(AdvertLogicType type) const;
  int GetFirstIntValue(AdvertLogicType type, int defaultValue) const;
  int GetSecondIntValue(AdvertLogicType type, int defaultValue) const;
  int GetThirdInValue(AdvertLogicType type, int defaultValue) const;

  int GetMaxOpenBusinessValue(int defaultValue) const;  // seconds between cruises
  int GetOpenBusinessTimes() const;                     // times that a video multiplies a cruise
  int GetReviveScore(int defaultValue) const;           // metres
  bool IsTriggerDoubleCoins() const;                    // the run has brought enough
  int GetCoinTimes() const;
  int GetDefaultCoinTimes() const { return 2; }
  bool IsTriggerDoublePresents(int value) const;
  int GetPresentsTimes() const;

  // Between a rewarded video and the next full-screen advertisement.
  static void StartVideoInterInterval();
  bool CheckVideoInterInterval() const;

 private:
  const OnlineAdvertLogicItemData* Rule(AdvertLogicType type) const;  // null unless it counts
  std::map<AdvertLogicType, OnlineAdvertLogicItemData> _itemsDict;
};

}  // namespace game
