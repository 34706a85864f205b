/*
 * Collects weighted factors from table cells and draws one of them on request. AddRandomData keeps
 * RandomMax equal to the sum of the weights, which the draw relies on.
 */
#include "game/live_events/SpecialBossRewardRatioData.h"

#include "engine/core/Random.h"
#include "game/core/ConfigTable.h"
#include "game/core/KaltoNumbersUtils.h"

namespace game {

void SpecialBossRewardRatioData::AddRandomData(const std::string& cell) {
  const std::vector<std::string> parts = Split(cell, '|');
  if (parts.size() < 2) return;
  const std::vector<std::string> range = Split(parts[1], '-');
  RatioValue value;
  value.chance = KaltoNumbersUtils::ToInt(parts[0]);
  // Without a dash front and back are the same part, so "1.5" gives low = high = 1.5.
  value.low = KaltoNumbersUtils::ToFloat(range.front());
  value.high = KaltoNumbersUtils::ToFloat(range.back());
  RandomMax += value.chance;
  ratioValues.push_back(value);
}

float SpecialBossRewardRatioData::GetRewardRatio() {
  CalculateRewardRatio();
  // The 0 of an empty table becomes 1, which leaves the presents unchanged.
  return rewardRatio == 0 ? 1 : rewardRatio;
}

// The first one also wins with a zero: one more of the draws than its weight, the last one less.
void SpecialBossRewardRatioData::CalculateRewardRatio() {
  // Weights 3000 and 7000 give RandomMax 10000: a draw of 3000 falls to 0 and takes the first,
  // 3001 leaves 1 and goes on to the second.
  int left = RandomMax > 0 ? Random::Range(0, RandomMax) : 0;
  for (const RatioValue& value : ratioValues) {
    left -= value.chance;
    if (left > 0) continue;
    rewardRatio = value.GetRatioValue();
    return;
  }
}

float SpecialBossRewardRatioData::RatioValue::GetRatioValue() const {
  if (low == high) return low;
  // For 1.2-1.5 this draws from 12 up to but not including 16, so 15, and with it 1.5, can come
  // up.
  const int tenths = Random::Range(static_cast<int>(low * 10), static_cast<int>(high * 10) + 1);
  return static_cast<float>(tenths) * 0.1f;
}

}  // namespace game
