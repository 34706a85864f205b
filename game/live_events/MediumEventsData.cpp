#include "game/live_events/MediumEventsData.h"

#include <algorithm>

#include "game/core/ConfigTable.h"
#include "game/core/FormatText.h"
#include "game/core/KaltoNumbersUtils.h"
#include "game/core/economy/RewardManager.h"
#include "game/core/save/Cloud.h"

namespace game {

static std::string KeyOf(const std::string& days, std::string text, const char* what) {
  std::replace(text.begin(), text.end(), '&', '_');
  return days + "_" + text + "_MediumEventsData_" + what;
}

MediumEventsData::MediumEventsData(const MediumEventsRow& row, const std::string& text, int target,
                                   const std::string& days)
    : MediumEventsRow(row),
      hasReward(KeyOf(days, text, "hasReward"), PersistenceType::Highest),
      curProgress(KeyOf(days, text, "progress"), PersistenceType::HighestAndLatest),
      saveRewardList(KeyOf(days, text, "saveRewardList"), PersistenceType::Latest) {
  finalProgress = target;
}

// ---- rewards

// "badge", "few_coinsx2", "few_coinsx1.5": one decimal at most. Null for goods that nobody knows.
static RewardInfoRef ReadReward(const std::string& text) {
  const size_t x = text.find('x');
  const RewardInfoRef known = RewardManager::Instance()->GetRewardInfo(text.substr(0, x));
  if (!known) return nullptr;
  const RewardInfoRef reward = known->Clone();
  std::string count = x == std::string::npos ? "1" : text.substr(x + 1);
  const size_t point = count.find('.');
  if (point != std::string::npos) count.erase(point, 1);
  reward->SetRewardCount(KaltoNumbersUtils::ToInt(count));
  reward->Radio = point == std::string::npos ? 1 : 10;
  return reward;
}
void MediumEventsData::AddRewardData(const std::vector<std::string>& texts, bool isMain) {
  for (const std::string& text : texts)
    if (const RewardInfoRef reward = ReadReward(text))
      (isMain ? rewardMainInfos : rewardRpInfos).push_back(reward);
}

static bool IsReplaced(RewardInfo& reward) {
  return (reward.Type == RewardType::Animal || reward.Type == RewardType::Hat ||
          reward.Type == RewardType::Decoration) &&
         reward.IsOwn();
}
void MediumEventsData::UpdateRewardData() {
  rewardInfos.clear();
  for (const std::string& goods : Split(saveRewardList, '|'))
    for (const auto& list : {rewardMainInfos, rewardRpInfos}) {
      const auto given = std::find_if(list.begin(), list.end(),
                                      [&](const auto& reward) { return reward->GoodsId == goods; });
      if (given != list.end()) rewardInfos.push_back(*given);
    }
  if (!rewardInfos.empty()) return;
  for (const RewardInfoRef& reward : rewardMainInfos)
    if (IsReplaced(*reward))
      rewardInfos.insert(rewardInfos.end(), rewardRpInfos.begin(), rewardRpInfos.end());
    else
      rewardInfos.push_back(reward);
}

bool MediumEventsData::RewardGift() {
  if (!IsComplete() || hasReward) return false;
  CloudSaveWrapper::Together together(Cloud::Provider().Storage);
  UpdateRewardData();
  hasReward = true;
  std::string goods;
  for (const RewardInfoRef& reward : rewardInfos)
    goods += (goods.empty() ? "" : "|") + reward->GoodsId;
  saveRewardList = goods;
  RewardManager::Instance()->HandleRewards(rewardInfos, "MediumEvents", false);
  Cloud::Provider().Storage.Save();
  return true;
}

// ---- how far it is

void MediumEventsData::UpdateEventProgress(int value) {
  curProgress = std::min(finalProgress, curProgress + std::min(value, finalProgress));
}

std::string MediumEventsData::Title() const { return FormatTerm(titleKey, {finalProgress}); }
std::string MediumEventsData::Desc() const { return FormatTerm(descKey, {finalProgress}); }
std::string MediumEventsData::ProgressDesc() const {
  const char* form = curProgress <= 0 ? "{0}/{1}"
                     : IsComplete()   ? "<color=#6EC95D>{0}/{1}</color>"
                                      : "<color=#6EC95D>{0}</color>/{1}";
  return FormatText(form, {curProgress.Value(), finalProgress});
}

}  // namespace game
