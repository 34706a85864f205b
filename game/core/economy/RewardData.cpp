#include "game/core/economy/RewardData.h"

#include <algorithm>

#include "engine/core/Localisation.h"
#include "game/ads_analytics/Report.h"
#include "game/core/FormatText.h"
#include "game/core/Table.h"
#include "game/customisation/HatManager.h"
#include "game/live_events/SpecialBossManager.h"
#include "game/run/kinds/AnimalManager.h"
#include "game/run/kinds/AnimalMeta.h"
#include "game/run/kinds/AnimalVariantMeta.h"
#include "game/zoo/ZooManager.h"

namespace game {

std::shared_ptr<RewardData> RewardData::Create(RewardData row) {
  auto data = std::make_shared<RewardData>(std::move(row));
  data->parentGroupName = data->groupName;
  std::erase_if(data->parentGroupName, [](char c) { return c >= '0' && c <= '9'; });
  for (const std::string& goods : data->rewards)
    if (RewardInfoRef reward = RewardInfo::Create(data->rewardType, goods, 1))
      data->rewardInfos.push_back(std::move(reward));
  return data;
}

std::vector<std::shared_ptr<RewardData>> RewardData::LoadRewardData() {
  std::vector<std::shared_ptr<RewardData>> all;
  for (RewardData& row : ReadTable<RewardData>("Kalto/Config/RewardConfig"))
    all.push_back(Create(std::move(row)));
  return all;
}

std::string RewardData::title() const { return Localisation::Term(titleKey); }

bool RewardData::IsOwn() const {
  return !rewardInfos.empty() &&
         std::all_of(rewardInfos.begin(), rewardInfos.end(), [](const RewardInfoRef& reward) {
           if (reward->Type == RewardType::Hat)
             return HatManager::Instance()->IsHatUnlocked(reward->hatIndex());
           return reward->Type != RewardType::Animal ||
                  ZooManager::Instance()->HasAnimalById(reward->GoodsId);
         });
}

bool RewardData::HasAnimal() const {
  return std::any_of(rewardInfos.begin(), rewardInfos.end(),
                     [](const RewardInfoRef& r) { return r->Type == RewardType::Animal; });
}

bool RewardData::IsLock() const {
  return rewardType == RewardType::Animal &&
         std::any_of(rewardInfos.begin(), rewardInfos.end(), [](const RewardInfoRef& reward) {
           const AnimalVariantMeta* variant =
               AnimalManager::Instance()->GetAnimalVariant(reward->GoodsId);
           const Ref<AnimalMeta> kind = variant ? variant->baseAnimalMeta() : Ref<AnimalMeta>();
           return kind && !kind->HasZooSlotVerified(true);
         });
}

void RewardData::DoReward() const {
  for (const RewardInfoRef& reward : rewardInfos) {
    reward->Handle(RewardInfo::EXCHANGE, true);
    Report("bossRewarded", reward->GoodsId);
    if (SpecialBossManager::Instance()->localData.IsPurchased())
      Report("bossRewardedAfterPurchase", reward->GoodsId);
  }
}

std::string RewardData::GetLockedInfo() const {
  if (lockedDesc.empty() || !Localisation::HasTerm(lockedDesc)) return lockedDesc;
  return FormatTerm("bossChallenge_Challenge", {Localisation::Term(lockedDesc)});
}

std::vector<RewardGroupData> RewardGroupData::LoadBossRewardGroupData() {
  return ReadTable<RewardGroupData>("Kalto/Config/RewardGroupConfig");
}

int RewardCalculations::rewardCoinBaseInOpenBuiness() {
  const auto zoo = ZooManager::Instance();
  const int visit = zoo->GetFamilyCount(zoo->GetPassengerCount()) * zoo->GetTotalTicketCost(false);
  return visit <= 200 ? 100 : visit / 100 * 50 + 50;
}

}  // namespace game
