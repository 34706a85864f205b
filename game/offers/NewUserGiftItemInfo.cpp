#include "game/offers/NewUserGiftItemInfo.h"

#include <algorithm>
#include <nlohmann/json.hpp>

#include "engine/app/DataCheck.h"
#include "engine/core/Assets.h"
#include "game/core/EventTimer.h"
#include "game/core/economy/RewardCheck.h"
#include "game/core/save/Cloud.h"
#include "game/progression/ZooAirshipUpgradeManager.h"

namespace game {

static constexpr const char* kNewcomersPacks = "Kalto/Config/NewUserGiftProperty";

NewUserGiftProperty NewUserGiftProperty::Load() {
  NewUserGiftProperty all;
  if (const auto data = Assets::ReadJson(kNewcomersPacks))
    Field<NewUserGiftProperty>::Read(all, *data,
                                     ReadContext(nullptr, nullptr, kNewcomersPacks, ""));
  return all;
}

[[maybe_unused]] static const bool newcomersPacksChecked =
    DataCheck::AddCheck("packs for newcomers", [] {
      NewUserGiftProperty all = NewUserGiftProperty::Load();
      DataCheck::CheckFields([&](FieldVisitor& ask) { VisitRecord(all, ask); },
                             ReadContext(nullptr, nullptr, kNewcomersPacks, ""));
      for (const NewUserGiftItemInfo& pack : all.giftIaps)
        for (const NewUserGiftReward& reward : pack.rewardInfos)
          CheckGoods(reward.Type, reward.GoodsId,
                     ReadContext(nullptr, nullptr, kNewcomersPacks, pack.productId));
    });

int NewUserGiftItemInfo::GetRemainingTime() const {
  return std::max(Duration() + Start() - EventTimer::GetCurrTime(), 0);
}
void NewUserGiftItemInfo::startTime() {
  Actived() = true;
  Start() = EventTimer::GetCurrTime();
  Duration() = timeCountDown * 60;
  Cloud::Provider().Storage.Save();
}

bool NewUserGiftItemInfo::isActive(bool& begins) {
  if (isPurchased()) return false;
  if (Actived()) return GetRemainingTime() > 0;
  if (isClosed || ZooAirshipUpgradeManager::Instance()->GetUserLevel() < unlockLevel) return false;
  startTime();
  begins = true;
  return true;
}
bool NewUserGiftItemInfo::reStartTime() {
  if (isPurchased() || isClosed || !Actived() || GetRemainingTime() > 0) return false;
  startTime();
  return true;
}

std::vector<RewardInfoRef> NewUserGiftItemInfo::Rewards() const {
  std::vector<RewardInfoRef> all;
  for (const NewUserGiftReward& reward : rewardInfos)
    if (auto made = RewardInfo::Create(reward.Type, reward.GoodsId, reward.rewardCount))
      all.push_back(std::move(made));
  return all;
}

}  // namespace game
