#include "game/offers/AiSaleOnlineData.h"

#include <fmt/format.h>

#include <algorithm>
#include <nlohmann/json.hpp>

#include "game/ads_analytics/UXLOManager.h"
#include "game/core/ConfigTable.h"
#include "game/core/EventTimer.h"
#include "game/core/KaltoNumbersUtils.h"

namespace game {

void AiSaleOnlineData::UpdateParamByDict(const Json& dictionary) {
  OnlineDataBase::UpdateParamByDict(dictionary);
  sameCount = KaltoNumbersUtils::ToInt(TextOf((*this)["same_n"]));
  totalCount = KaltoNumbersUtils::ToInt(TextOf((*this)["total"]));
  openTimeList_.clear();
  const Json& times = (*this)["data"];
  for (const Json& pair : times.is_array() ? times : Json::array()) {
    if (!pair.is_array() || pair.size() < 2) continue;
    const std::string start = TextOf(pair[0]), end = TextOf(pair[1]);
    if (start.empty() || end.empty()) continue;
    const auto seconds = [this](const std::string& text) {
      return isLocal_ ? EventTimer::GetSecondsLocal(text, "yyyyMMdd")
                      : EventTimer::GetSeconds(text, "yyyyMMddHH");
    };
    AiSaleItemData time{seconds(start), seconds(end), ""};
    time.key = fmt::format("{}_{}_{}", keyPrefix_, time.start, time.end);
    openTimeList_.push_back(std::move(time));
  }
  std::stable_sort(openTimeList_.begin(), openTimeList_.end(),
                   [](const auto& a, const auto& b) { return a.start < b.start; });
}

std::string AiSaleOnlineData::GetSaveValue() const {
  std::vector<std::string> times;
  for (const AiSaleItemData& time : openTimeList_)
    times.push_back(fmt::format("{}|{}|{}", time.start, time.end, time.key));
  return fmt::format("{}/{}/{}/{}/{}", sameCount, totalCount, Region, IsOpen ? "on" : "off",
                     fmt::join(times, "="));
}

bool AiSaleOnlineData::LoadData(const std::string& text) {
  const std::vector<std::string> parts = Split(text, '/');
  if (parts.size() != 5) return false;
  std::vector<AiSaleItemData> times;
  for (const std::string& entry : Split(parts[4], '=')) {
    const std::vector<std::string> time = Split(entry, '|');
    if (time.size() != 3) return false;
    times.push_back(
        {KaltoNumbersUtils::ToInt(time[0]), KaltoNumbersUtils::ToInt(time[1]), time[2]});
  }
  sameCount = KaltoNumbersUtils::ToInt(parts[0]);
  totalCount = KaltoNumbersUtils::ToInt(parts[1]);
  Region = parts[2];
  IsOpen = parts[3] == "on";
  openTimeList_ = std::move(times);
  return true;
}

int AiSaleOnlineData::Now() const {
  return isLocal_ ? EventTimer::GetCurrTimeLocal() : EventTimer::GetCurrTime();
}
const AiSaleItemData* AiSaleOnlineData::GetActiveTimeData() const {
  const int now = Now();
  for (const AiSaleItemData& time : openTimeList_)
    if (time.start <= now && now < time.end) return &time;
  return nullptr;
}
int AiSaleOnlineData::GetRemainedTime() const {
  const AiSaleItemData* present = GetActiveTimeData();
  return present ? present->end - Now() : 0;
}

void AiSaleOnlineData::AskForRecommendations(
    std::function<void(const std::vector<std::string>& ids)> onAnswer) {
  constexpr int kAskAgain = 300;  // seconds
  const int now = EventTimer::GetCurrTime();
  if (asked_ && now - asked_ < kAskAgain) return;
  asked_ = now;
  UXLOManager::Instance()->RequestAiData(std::move(onAnswer));
}

}  // namespace game
