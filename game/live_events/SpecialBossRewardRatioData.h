#pragma once
#include <string>
#include <vector>

#include "game/Game.h"

namespace game {

// How many times the usual presents a catch brings: drawn by weight.
class SpecialBossRewardRatioData {
 public:
  // "3000|1.5": a weight and its factor; "3000|1.2-1.5": any tenth between the two.
  void AddRandomData(const std::string& cell);
  float GetRewardRatio();  // a new draw; 1 where there is nothing to draw

 private:
  struct RatioValue {
    int chance = 0;
    float low = 0, high = 0;
    float GetRatioValue() const;
  };
  void CalculateRewardRatio();

  std::vector<RatioValue> ratioValues;
  float rewardRatio = 0;  // the last draw
  int RandomMax = 0;      // all weights
};

}  // namespace game
