#include "game/customisation/BadgeDataController.h"

#include <algorithm>

#include "engine/core/Letters.h"
#include "engine/core/Localisation.h"
#include "engine/core/Log.h"
#include "game/ads_analytics/Report.h"
#include "game/ads_analytics/SwrveBadgeConstants.h"
#include "game/ads_analytics/SwrveCustomUserProperty.h"
#include "game/ads_analytics/SwrveUserProperty.h"
#include "game/core/KaltoEventManager.h"
#include "game/core/KaltoLocalization.h"
#include "game/core/Table.h"
#include "game/core/save/Cloud.h"
#include "game/customisation/BadgeManager.h"
#include "game/progression/ZooAirshipUpgradeManager.h"
#include "game/progression/npsManager.h"

namespace game {

FIELDS(BadgeDataController)

static const char* const kRewardTable = "Kalto/Config/BadgeRewardData";
[[maybe_unused]] static const bool badgeRewardsChecked =
    CheckTable<BadgeRewardItemData>(kRewardTable, [](const auto& row, const ReadContext& place) {
      const std::string& event = row.badgeEvent;
      if (row.badgeRewardType == BadgeRewardType::Map &&
          !Parse<Area>(event.substr(0, event.find('_'))))
        place.Error("badgeEvent: there is no world of \"" + event + "\"");
      if (row.badgeRewardType == BadgeRewardType::IAP)
        if (const std::string wrong = DataCheck::Unknown("product", event); !wrong.empty())
          place.Error("badgeEvent: " + wrong);
      if (row.amount <= 0) place.Error("amount: brings nothing");
    });

void BadgeDataController::OnCreate() {
  defaultSwitch = !KaltoLocalization::IsChinaChannel();
  rewardData = ReadTable<BadgeRewardItemData>(kRewardTable);
  std::erase_if(rewardData, [](const BadgeRewardItemData& row) {
    return row.id.empty() || row.badgeEvent.empty() || row.amount <= 0;
  });
  badgeExchangeOnlineData = BadgeExchangeOnlineData::Create();
  LoadShop();
  Log::Info("Badge {0}", BadgeCount());
}

bool BadgeDataController::IsEnable() const {
  if (npsManager::IsActive()) return false;
  return badgeExchangeOnlineData.isGetOnlineData ? badgeExchangeOnlineData.IsEnable()
                                                 : defaultSwitch;
}

// ---- earned and spent

// How reports name the ways to badges; all others are events.
static std::string NameOfSource(const std::string& sourceType) {
  if (sourceType == "KTPlay") return "currency_get_type_other";
  for (const char* known : {"shop_buy", "video_reward", "level_up", "gacha", "other"})
    if (sourceType == std::string("currency_get_type_") + known) return sourceType;
  return SwrveBadgeConstants::PK_CURRENCY_GET_TYPE_EVENT;
}

void BadgeDataController::EarnBadge(int badge, const std::string& sourceType) {
  badgeCount += badge;
  Cloud::Provider().Storage.Save();
  Report("badgesEarned", badge);
  if (!sourceType.empty()) Report("badgesEarnedBy", NameOfSource(sourceType), badge);
}

bool BadgeDataController::BadgePay(int count) {
  if (badgeCount < count) {
    BadgeManager::Instance()->ShowBadgeToast(Localisation::Term("noBadges"));
    return false;
  }
  badgeCount -= count;
  Cloud::Provider().Storage.Save();
  KaltoEventManager::Instance()->PostNotify(BadgeManager::EVENT_BADGE_EXCHANGE);
  SwrveCustomUserProperty::UpdateUserProperty(SwrveUserProperty::BADGE_PAY_USER, 1,
                                              PersistenceType::Highest);
  Report("badgesSpent", count);
  return true;
}

const BadgeRewardItemData* BadgeDataController::GetRewardItem(BadgeRewardType type,
                                                              const std::string& key) const {
  const std::string wanted = Lowercase(key);
  const auto row = std::find_if(rewardData.begin(), rewardData.end(), [&](const auto& r) {
    return r.badgeRewardType == type && Lowercase(r.badgeEvent) == wanted;
  });
  return row == rewardData.end() ? nullptr : &*row;
}
int BadgeDataController::GetRewardAmount(BadgeRewardType type, const std::string& eventId) const {
  const BadgeRewardItemData* row = GetRewardItem(type, eventId);
  return row ? row->amount : 0;
}

void BadgeDataController::RewardByIap(const std::string& iapId) {
  const int amount = GetRewardAmount(BadgeRewardType::IAP, iapId);
  if (amount <= 0) return;
  EarnBadge(amount, SwrveBadgeConstants::PK_CURRENCY_GET_TYPE_SHOP_BUY);
  Log::Info("BadgeDataController RewardByIap {0} {1}", iapId, amount);
}

// ---- stops of the map

static std::string KeyOfStop(Area area, int areaLevel) {
  return ToString(area) + "_" + std::to_string(areaLevel);
}
int BadgeDataController::GetMapUnlockRewardAmount(Area area, int areaLevel) const {
  return GetRewardAmount(BadgeRewardType::Map, KeyOfStop(area, areaLevel));
}
bool BadgeDataController::IsMapReward(Area area, int areaLevel) const {
  return badgeMapRewarded.Value().find(KeyOfStop(area, areaLevel)) != std::string::npos;
}
void BadgeDataController::RewardByMapUnlock(Area area, int areaLevel) {
  const int amount = GetMapUnlockRewardAmount(area, areaLevel);
  if (amount <= 0 || IsMapReward(area, areaLevel)) return;
  MapUpdateRewardBadge = amount;
  badgeMapRewarded += KeyOfStop(area, areaLevel);
  EarnBadge(amount, SwrveBadgeConstants::PK_CURRENCY_GET_TYPE_LEVEL_UP);
  Log::Info("BadgeDataController RewardByMapUnlock {0} {1}, {2}", ToString(area), areaLevel,
            amount);
}

// Those of the area where the airship is now, then all of those before it.
std::vector<BadgeDataController::Stop> BadgeDataController::StopsReached() {
  auto* progress =
      ZooAirshipUpgradeManager::Instance()->GetUpgradeController(ZooAirshipType::REGULAR);
  if (!progress) return {};
  std::vector<Stop> stops;
  const auto add = [&](Area area, int upTo) {
    for (int level = 0; level <= upTo; ++level) stops.push_back({area, level});
  };
  const Area present = progress->LastUnlockedArea();
  add(present, progress->GetAreaUpgradeLevel(present));
  for (int i = 0; i < progress->LastUnlockedAreaIdx(); ++i) {
    const Area area = progress->ConvertIndexToArea(i);
    add(area, progress->GetAreaMaxUpgradeLevel(area));
  }
  return stops;
}
void BadgeDataController::RewardByAllMapUnlock() {
  CloudSaveWrapper::Together together(Cloud::Provider().Storage);
  for (const Stop& stop : StopsReached()) RewardByMapUnlock(stop.area, stop.level);
}
int BadgeDataController::GetAllMapUnlockRewardAmount() const {
  int sum = 0;
  for (const Stop& stop : StopsReached())
    if (!IsMapReward(stop.area, stop.level)) sum += GetMapUnlockRewardAmount(stop.area, stop.level);
  return sum;
}

}  // namespace game
