#pragma once
#include <map>
#include <string>
#include <vector>

#include "game/core/online/OnlineDataBase.h"

namespace game {

// Other numbers for a slice of the wheel.
struct OnlineLuckyItemData {
  std::string id;
  float chance = 0;  // its weight
  int lowValue = 0, highValue = 0;
  std::vector<int> durationList;  // minutes; none: those of the table
  int coinBaseValue = 0, coinPercent = 0, energyLow = 0, energyHigh = 0, ticketLow = 0,
      ticketHigh = 0;
};

// What the wheel gives without a video: {"open": "on", "free_count": 1}.
class OnlineLuckyFreeData : public OnlineDataBase {
 public:
  int freeCount = 0;  // a day
};

// The wheel as the servers want it: "LuckyDraw_Data".
class OnlineLuckyDrawData : public OnlineDataBase {
 public:
  static OnlineLuckyDrawData Create();
  bool IsEnable() const override;
  bool IsLuckyFreeEnable() const { return onlineLuckyFreeData.IsEnable(); }
  int GetLuckyFreeCount() const { return onlineLuckyFreeData.freeCount; }
  const OnlineLuckyItemData* GetItemData(const std::string& id) const;  // null if missing

  OnlineLuckyFreeData onlineLuckyFreeData;
  bool npsEnable = false;  // also with the node progression
  int everyDayCount = 5;
  int newGameCount = 2;    // runs before a new player may draw
  int oldGameCount = 2;    // runs of a session before it opens by itself
  int gameToZooCount = 3;  // returns of a day, while there is the daily gift
  std::map<std::string, OnlineLuckyItemData> luckyItemDict;
};

}  // namespace game
