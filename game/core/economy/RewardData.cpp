#include "game/core/economy/RewardData.h"

#include <algorithm>

#include "engine/core/Localisation.h"
#include "game/ads_analytics/ReportEvent.h"
#include "game/core/FormatText.h"
#include "game/core/KaltoNumbersUtils.h"
#include "game/customisation/HatManager.h"
#include "game/live_events/SpecialBossManager.h"
#include "game/run/kinds/AnimalManager.h"
#include "game/run/kinds/AnimalMeta.h"
#include "game/run/kinds/AnimalVariantMeta.h"
#include "game/zoo/ZooManager.h"

namespace game {

static std::string Cell(const ConfigTable::Row& row, size_t column) {
  return column < row.size() ? row[column] : "";
}

std::shared_ptr<RewardData> RewardData::Create(const ConfigTable::Row& row) {
  auto data = std::make_shared<RewardData>();
  data->id = Cell(row, 0);
  data->enable = KaltoNumbersUtils::ToBool(Cell(row, 1));
  data->titleKey = Cell(row, 2);
  data->lockedDesc = Cell(row, 3);
  data->groupName = data->parentGroupName = Cell(row, 4);
  std::erase_if(data->parentGroupName, [](char c) { return c >= '0' && c <= '9'; });
  data->iconPath = Cell(row, 5);
  data->cost = KaltoNumbersUtils::ToInt(Cell(row, 6));
  data->rewardType = RewardInfoUtils::ParseType(Cell(row, 7));
  if (!Cell(row, 8).empty())
    for (const std::string& goods : Split(row[8], '|'))
      if (RewardInfoRef reward = RewardInfo::Create(data->rewardType, goods, 1))
        data->rewardInfos.push_back(std::move(reward));
  return data;
}

std::vector<std::shared_ptr<RewardData>> RewardData::LoadRewardData() {
  std::vector<std::shared_ptr<RewardData>> all;
  for (const ConfigTable::Row& row : ConfigTable::Read("Kalto/Config/RewardConfig"))
    all.push_back(Create(row));
  return all;
}

std::string RewardData::title() const { return Localisation::Term(titleKey); }

SpriteRef RewardData::GetIcon() {
  if (!icon) icon = Sprite::Load(iconPath);
  return icon;
}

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
    ReportEvent("boss", "event_reward", reward->GoodsId);
    if (SpecialBossManager::Instance()->localData.IsPurchased())
      ReportEvent("boss", "bundle_reward", reward->GoodsId);
  }
}

std::string RewardData::GetLockedInfo() const {
  if (lockedDesc.empty() || !Localisation::HasTerm(lockedDesc)) return lockedDesc;
  return FormatTerm("bossChallenge_Challenge", {Localisation::Term(lockedDesc)});
}

std::vector<RewardGroupData> RewardGroupData::LoadBossRewardGroupData() {
  std::vector<RewardGroupData> all;
  for (const ConfigTable::Row& row : ConfigTable::Read("Kalto/Config/RewardGroupConfig"))
    all.push_back({Cell(row, 0), Cell(row, 2), RewardInfoUtils::ParseType(Cell(row, 1))});
  return all;
}

int RewardCalculations::rewardCoinBaseInOpenBuiness() {
  const auto zoo = ZooManager::Instance();
  const int visit = zoo->GetFamilyCount(zoo->GetPassengerCount()) * zoo->GetTotalTicketCost(false);
  return visit <= 200 ? 100 : visit / 100 * 50 + 50;
}

}  // namespace game
