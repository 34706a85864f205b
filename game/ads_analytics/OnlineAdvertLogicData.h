#pragma once
#include "game/Game.h"

namespace game {

// When videos are offered, and how much they multiply.
class OnlineAdvertLogicData {
 public:
  int GetMaxOpenBusinessValue(int defaultValue) const;  // seconds between cruises
  int GetOpenBusinessTimes() const;                     // times that a video multiplies a cruise
  int GetReviveScore(int defaultValue) const;           // metres
  bool IsTriggerDoubleCoins() const;
  int GetCoinTimes() const;
  int GetDefaultCoinTimes() const { return 2; }
  bool IsTriggerDoublePresents(int value) const;
  int GetPresentsTimes() const;
};

}  // namespace game
