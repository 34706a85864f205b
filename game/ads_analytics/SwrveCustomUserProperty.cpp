#include "game/ads_analytics/SwrveCustomUserProperty.h"

#include <cmath>

#include "game/ads_analytics/Report.h"
#include "game/ads_analytics/SwrveAnalyitcs.h"
#include "game/ads_analytics/SwrveDeepLinkProperty.h"
#include "game/ads_analytics/SwrveUserProperty.h"
#include "game/core/EventTimer.h"
#include "game/core/KaltoLocalization.h"
#include "game/core/save/Cloud.h"
#include "game/progression/ABTesting.h"
#include "game/progression/npsManager.h"
#include "game/run/Area.h"
#include "game/screens/TutorialController.h"
#include "game/store/SubscribeManager.h"

namespace game {
namespace {

using Property = SwrveUserProperty;
constexpr PersistenceType kHighest = PersistenceType::Highest;
constexpr double kNothing = 0.01;  // a total below it: the player has never paid

CloudDouble Spent() { return {"SwrveCustomUserProperty_userUsedAmount", kHighest}; }
CloudString SpentTold() {
  return {"SwrveCustomUserProperty_userAmountAnalyticData", PersistenceType::HighestAndLatest};
}

// A total of prices as it is meant: 4.99 and 4.99 are a little less than 9.98.
double InCents(double total) { return std::round(total * 100) / 100; }

}  // namespace

CloudInt SwrveCustomUserProperty::GetIntDataByKey(const std::string& key, PersistenceType type) {
  SwrveAnalyitcs::swrveCustomUserProperty();  // counts this start first
  return {"SwrveCustomUserProperty_" + key, type};
}
std::string SwrveCustomUserProperty::GetUserPropertyValue(const std::string& key,
                                                          PersistenceType type) {
  return std::to_string(GetIntDataByKey(key, type));
}

void SwrveCustomUserProperty::AddUserPropertyValueByKey(const std::string& key, int add,
                                                        PersistenceType type) {
  CloudInt value = GetIntDataByKey(key, type);
  value += add;
  SwrveAnalyitcs::UserUpdate({{key, std::to_string(value)}});
}
void SwrveCustomUserProperty::UpdateUserProperty(const std::string& key, int value,
                                                 PersistenceType type) {
  CloudInt known = GetIntDataByKey(key, type);
  if (known == value || (key == Property::FIRST_PURCHASE && known > 0)) return;
  known = value;
  SwrveAnalyitcs::UserUpdate({{key, std::to_string(value)}});
}
void SwrveCustomUserProperty::ResetUserProperty(const std::string& key, PersistenceType type) {
  if (key.empty() || type == kHighest) return;
  GetIntDataByKey(key, type) = 0;
  SwrveAnalyitcs::UserUpdate({{key, "0"}});
  Cloud::Provider().Storage.SaveToDisk();
}
void SwrveCustomUserProperty::UpdateUserSubscribeProperty(const std::string& subscribeId,
                                                          int count) {
  SwrveAnalyitcs::UserUpdate({{subscribeId + "_count", std::to_string(count)}});
  GetIntDataByKey(subscribeId, kHighest) = count;
}

// ---- starts of the program

void SwrveCustomUserProperty::Create() {
  const DateTime now = EventTimer::GetCurrentTimeDate();
  CloudDouble lastStart(SwrveUserProperty::APP_START_COUNT,
                        PersistenceType::Latest);  // milliseconds since 1970
  const bool isFirst = lastStart <= 0;
  const DateTime last = isFirst ? now : EventTimer::ConvertTimeCtamp(lastStart);
  AddUserPropertyValueByKey(Property::APP_TOTAL_START_COUNT, 1, kHighest);
  // A clock that was set back may begin a new day as well.
  const bool isSameDay = !isFirst && last.year() >= now.year() && last.month() >= now.month() &&
                         last.day() >= now.day();
  if (isSameDay) return;
  lastStart = EventTimer::ConvertToMillisecond(now);
  AddUserPropertyValueByKey(Property::APP_START_COUNT, 1, kHighest);
  AddUserPropertyValueByKey(Property::APP_START_COUNT_NEW, 1, kHighest);
  isNewDay = noticesWait = true;
  Cloud::Provider().Storage.SaveToDisk();
}

int SwrveCustomUserProperty::GetAppTotalStartCount() {
  return GetIntDataByKey(Property::APP_TOTAL_START_COUNT, kHighest);
}
int SwrveCustomUserProperty::GetAppStartCount() {
  return GetIntDataByKey(Property::APP_START_COUNT, kHighest);
}
int SwrveCustomUserProperty::GetAppStartDayCount() {
  return GetIntDataByKey(Property::APP_START_COUNT_NEW, kHighest);
}

void SwrveCustomUserProperty::InitUserUserProperty() {
  SwrveCustomUserProperty& own = SwrveAnalyitcs::swrveCustomUserProperty();
  const auto subscriptions = SubscribeManager::Instance();
  if (std::exchange(own.noticesWait, false))
    subscriptions->notificationController.ResetCurrentShowCount();

  std::map<std::string, std::string> all;
  const auto add = [&](const std::string& key) { all[key] = GetUserPropertyValue(key, kHighest); };
  add(Property::SALE_CLICK_COUNT);
  add(Property::FIRST_PURCHASE);
  for (const Area area : {Area::jurassic, Area::olympus, Area::insect, Area::greatwall})
    add(Property::PURCHASE_AREA + ToString(area));
  all[Property::CHANNEL] = KaltoLocalization::ChannelCode();
  all[Property::NPS_ABTEST] = npsManager::Instance()->GetNpsABTestGroupId();
  all[Property::NPS_ABTEST_V2] = ABTesting::Instance()->GetNpsLogicAbTestGroupId();
  for (const SubscribeModel& subscription : subscriptions->subcribeList())
    if (subscription.enable) add(subscription.subscribeId);

  if (own.isNewDay && TutorialController::IsComplete())
    for (const char* key : {SwrveDeepLinkProperty::TRIGER_PROPERTY_UNLOCK_POINT,
                            SwrveDeepLinkProperty::TRIGER_PROPERTY_MAP})
      AddUserPropertyValueByKey(key, 1, PersistenceType::HighestAndLatest);
  SwrveAnalyitcs::UserUpdate(all);
  Report("daysPlayed", GetAppStartCount());
  if (own.isNewDay) Report("hasPaid", Spent() < kNothing ? 0 : 1);
}

// ---- money

void SwrveCustomUserProperty::OnChangeUsedAmount(double defaultPrice) {
  if (Spent() < kNothing) Report("hasPaid", 1);
  Spent() += defaultPrice;
  const double total = InCents(Spent());
  bool isNew = false;
  for (const std::string& label : GetUserUsedAmountList(total)) {
    if (SpentTold().Value().find(label) != std::string::npos) continue;
    SpentTold() += label;
    Report("spentInAll", label);
    isNew = true;
  }
  Report("spentByDay", GetAmountValue(total), GetAppStartDayCount());
  if (isNew) Cloud::Provider().Storage.SaveToDisk();
}

std::vector<std::string> SwrveCustomUserProperty::GetUserUsedAmountList(double total) {
  constexpr std::pair<double, const char*> kLabels[] = {{0.99, "0.99-5.99"}, {6, "6-9.99"},
                                                        {10, "10-14.99"},    {15, "15-20.99"},
                                                        {21, "21-30.99"},    {31.01, ">31"}};
  std::vector<std::string> reached;
  for (const auto& [least, label] : kLabels)
    if (total >= least) reached.emplace_back(label);
  return reached;
}

std::string SwrveCustomUserProperty::GetAmountValue(double total) {
  constexpr std::pair<double, const char*> kBands[] = {
      {1, "0_to_1"},      {3, "101_to_3"},    {5, "301_to_5"},    {10, "501_to_10"},
      {15, "101_to_15"},  {20, "1501_to_20"}, {30, "2001_to_30"}, {40, "3001_to_40"},
      {50, "4001_to_50"}, {60, "5001_to_60"}, {80, "6001_to_80"}, {100, "8001_to_100"}};
  for (const auto& [most, band] : kBands)
    if (total <= most) return band;
  return "morethan100";
}

}  // namespace game
