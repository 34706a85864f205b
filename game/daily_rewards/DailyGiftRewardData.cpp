#include "game/daily_rewards/DailyGiftRewardData.h"

#include <algorithm>
#include <cstdint>

#include "game/core/ConfigTable.h"
#include "game/core/KaltoNumbersUtils.h"
#include "game/core/Table.h"
#include "game/core/economy/EconomyManager.h"

namespace game {

static const char* const kVideoGifts = "Kalto/Config/DailyGiftConfig";
[[maybe_unused]] static const bool videoGiftsChecked =
    CheckTable<DailyGiftRow>(kVideoGifts, [](const DailyGiftRow& row, const ReadContext& place) {
      for (const std::string& cell : {row.rewardWithoutBadges, row.rewardWithBadges})
        if (!DailyGiftRewardData().Parse(cell)) place.Error("\"" + cell + "\" brings nothing");
    });

std::vector<DailyGiftRewardData> DailyGiftRewardData::CreateList(bool useBadge) {
  std::vector<DailyGiftRewardData> list;
  for (const DailyGiftRow& row : ReadTable<DailyGiftRow>(kVideoGifts)) {
    DailyGiftRewardData reward;
    if (reward.Parse(useBadge ? row.rewardWithBadges : row.rewardWithoutBadges))
      list.push_back(reward);
  }
  return list;
}

bool DailyGiftRewardData::Parse(const std::string& cell) {
  const std::vector<std::string> parts = Split(cell, '|'), coins = Split(parts[0], '_');
  coinsRatio = KaltoNumbersUtils::ToFloat(coins[0]);
  if (coins.size() > 1) coinsMin = KaltoNumbersUtils::ToInt(coins[1]);
  if (parts.size() > 1) badges = KaltoNumbersUtils::ToInt(parts[1]);
  return coinsRatio > 0 || badges > 0;
}

int DailyGiftRewardData::GetCoins() const {
  const double pack = EconomyManager::Instance()->GetCoinPackValue("few_coins");
  // So many percent of the pack, in tens.
  const int64_t coins = static_cast<int64_t>(pack * static_cast<double>(coinsRatio)) / 1000 * 10;
  return static_cast<int>(std::clamp<int64_t>(coins, coinsMin, INT32_MAX));
}

}  // namespace game
