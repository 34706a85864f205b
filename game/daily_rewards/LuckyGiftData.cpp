#include "game/daily_rewards/LuckyGiftData.h"

#include <algorithm>
#include <cstdint>

#include "engine/core/Random.h"
#include "game/ads_analytics/Report.h"
#include "game/ads_analytics/SwrveBadgeConstants.h"
#include "game/ads_analytics/SwrveLuckyDrawConstants.h"
#include "game/airships/ZooAirshipManager.h"
#include "game/core/Table.h"
#include "game/core/economy/EconomyManager.h"
#include "game/core/economy/EnergyManager.h"
#include "game/customisation/BadgeManager.h"
#include "game/progression/BoostedRunManager.h"
#include "game/progression/npsManager.h"
#include "game/zoo/ZooManager.h"

namespace game {

static const char* const kGiftTable = "Kalto/Config/LuckyGiftData";
[[maybe_unused]] static const bool luckyGiftsChecked =
    CheckTable<LuckyGiftRow>(kGiftTable, [](const LuckyGiftRow& row, const ReadContext& place) {
      if (row.coins.empty() && row.energy.empty() && row.ticketValue <= 0 && row.badge <= 0)
        place.Error("brings nothing");
      int before = 0;  // of the list that this one is in: with badges, or without
      for (const LuckyGiftRow& other : ReadTable<LuckyGiftRow>(kGiftTable)) {
        if (other.id == row.id) break;
        if (other.id.ends_with("_badge") == row.id.ends_with("_badge"))
          before = other.rewardArriveCount;
      }
      if (row.rewardArriveCount <= before)
        place.Error("rewardArriveCount: is no more than that of the gift before");
    });

static int Part(const std::vector<int>& parts, size_t place) {
  return place < parts.size() ? parts[place] : 0;
}

LuckyGiftData::LuckyGiftData(const LuckyGiftRow& row)
    : LuckyGiftRow(row),
      receiveStatus("LuckyGiftData_" + row.id, PersistenceType::HighestAndLatest) {}

std::vector<LuckyGiftData> LuckyGiftData::LoadLuckyGiftConfig() {
  const auto rows = ReadTable<LuckyGiftRow>(kGiftTable);
  return {rows.begin(), rows.end()};
}

bool LuckyGiftData::IsOffered() const {
  return (id.find("_badge") != std::string::npos) == BadgeManager::Instance()->IsEnable();
}

int LuckyGiftData::Energy() const { return npsManager::IsActive() ? 0 : energy_; }
int LuckyGiftData::Ticket() const {
  return BoostedRunManager::Instance()->IsUnlocked() ? ticketValue : 0;
}
int LuckyGiftData::Badge() const { return BadgeManager::Instance()->IsEnable() ? badge : 0; }

void LuckyGiftData::CalculateRewardValue() {
  const auto zoo = ZooManager::Instance();
  const int64_t cruise =
      int64_t{zoo->GetFamilyCount(zoo->GetPassengerCount())} * zoo->GetTotalTicketCost(false);
  coin_ = static_cast<int>(std::clamp<int64_t>(cruise * Part(coins, 1), Part(coins, 0), INT32_MAX));
  energy_ = ZooAirshipManager::Instance()->IsAirshipUnlocked(ZooAirshipType::SPACE)
                ? engine::Random::Range(Part(energy, 0), Part(energy, 1) + 1)
                : 0;
}

void LuckyGiftData::DoReceiveAwards() {
  CalculateRewardValue();
  receiveStatus = true;
  if (Energy() > 0) EnergyManager::Instance()->EarnEnergy(Energy(), false);
  if (Coin() > 0) {
    EconomyManager::Instance()->EarnMoney(Coin(), "Buff", "Lucky_Gift", true, true);
    Report("coinsFound", Coin());
  }
  if (Ticket() > 0) BoostedRunManager::Instance()->EarnTickets(Ticket());
  if (Badge() > 0)
    BadgeManager::Instance()->EarnBadge(Badge(), SwrveBadgeConstants::PK_CURRENCY_GET_TYPE_GACHA);
  Report("wheel", SwrveLuckyDrawConstants::CUMULATIVE_REWARD,
         SwrveLuckyDrawConstants::CUMULATIVE_VALUE + std::to_string(rewardArriveCount));
}

}  // namespace game
