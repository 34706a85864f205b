/*
 * Keeps counters and marks of what was already told, and shapes numbers into bands for reports.
 * Creation checks how long ago the player first came, and the start of the component may begin the
 * first-run timer that the 24 and 48 hour questions read. Most state lies in cloud values, reached
 * through small functions that build a handle from a fixed name; the advertisement count lies in
 * KaltoPrefs. Coins gather between cruises until submitCoinsBetweenOpenBusiness reports and clears
 * them.
 */
#include "game/ads_analytics/CustomAnalyticUtils.h"

#include <fmt/format.h>

#include "engine/scene/World.h"
#include "game/ads_analytics/AfAnalyticConstants.h"
#include "game/ads_analytics/CustomAnalytic.h"
#include "game/ads_analytics/Report.h"
#include "game/core/EventTimer.h"
#include "game/core/save/Cloud.h"
#include "game/core/save/KaltoPrefs.h"
#include "game/core/save/PersistentValue.h"
#include "game/missions/Mission.h"
#include "game/missions/MissionAnalyticConstants.h"
#include "game/progression/ZooAirshipUpgradeControllerBase.h"
#include "game/progression/ZooAirshipUpgradeManager.h"
#include "game/zoo/ZooManager.h"

namespace game {

FIELDS(CustomAnalyticUtils)

namespace {

constexpr const char* kFirstRun = "APP_FIRST_RUN_TIME_KEY";
constexpr const char* kAdCount = "CustomAnalyticUtils_AdCount";

// One text holds all the keys told so far, joined without a separator.
CloudString Recorded() {
  return {"CustomAnalyticUtils_analyticRecodeData", PersistenceType::HighestAndLatest};
}
CloudInt Income() { return {"iIncomeBetweenOpenBusiness", PersistenceType::Latest}; }
CloudInt Cruises() { return {"iOpenBusinessCount", PersistenceType::Highest}; }
// Each key gets its own stored number behind a common prefix, so changing the prefix would lose
// the counts.
CloudInt Count(const std::string& key) {
  return {"_analyticCountDict_" + key, PersistenceType::Highest};
}

void TellAttribution(const char* event) {
  CustomAnalytic::CustomEventAppsflyer(event, CustomAnalyticInformation::defaultEventLable, "1");
}

// The next multiple of the step, above the number.
std::string Above(int number, int step) { return std::to_string((number / step + 1) * step); }

}  // namespace

// ---- the player

int CustomAnalyticUtils::GetLevel() {
  using Upgrades = ZooAirshipUpgradeManager;
  const bool hasZoo = Upgrades::InstanceExists() || World::FindFirst<Upgrades>();
  return hasZoo ? Upgrades::Instance()->GetUserLevel() : 1;  // before the title is left: none yet
}
std::string CustomAnalyticUtils::GetLevlStr() { return "Level" + std::to_string(GetLevel()); }
std::string CustomAnalyticUtils::getShipLevelKey() { return GetLevel() > 1 ? "1" : "0"; }

// The label passed in is not used: the event carries the default label and the level as its value.
CustomAnalyticInformation CustomAnalyticUtils::GetUserLevelIAPAnalyticModel(
    const std::string& eventId, const std::string& /*label*/) {
  return {eventId, CustomAnalyticInformation::defaultEventLable, std::to_string(GetLevel())};
}

std::string CustomAnalyticUtils::getMissionDifficulty(const Mission& mission) {
  if (mission.isBossMission()) return MissionAnalyticConstants::MISSION_BOSS;
  return MissionAnalyticConstants::MISSION_DIFFICULTY + std::to_string(mission.difficulty);
}

// ---- the first days

void CustomAnalyticUtils::OnCreate() { ReportReturn(); }

void CustomAnalyticUtils::OnStart() {
  CloudBool begun("app_isFirstRun", PersistenceType::Highest);
  const auto zoo = World::FindFirst<ZooManager>();
  // The timer starts once, and only for a zoo without animals. A player who already has some is
  // not taken for a new one.
  if (!zoo || zoo->AnimalCountTotal() > 0 || begun) return;
  begun = true;
  EventTimer::StartEventTimer(kFirstRun);
}

// The player is still there after a day, three, a week, a month.
void CustomAnalyticUtils::ReportReturn() {
  // Despite its name this holds a time, that of the first start, and not a count.
  CloudInt first("af_game_start_count", PersistenceType::Latest);
  if (first <= 0) {
    first = EventTimer::GetCurrTime();
    Cloud::Provider().Storage.SaveToDisk();
  }
  const int elapsed = EventTimer::GetCurrTime() - first;
  if (elapsed <= 0) return;
  // Rounds up: exactly one day gives 1, a moment more gives 2 and so the first event, and just
  // over two days gives 3.
  const int days = (elapsed + HOUR_X_24 - 1) / HOUR_X_24;
  using Names = AfAnalyticConstants;
  // The order must stay ascending. The loop stops at the first number not reached, and
  // "day_remain_3" is contained in "day_remain_30+", so it would count as told if the longer one
  // were recorded first.
  const std::pair<int, const char*> told[] = {{2, Names::DAY_REMAIN_NEXT},
                                              {3, Names::DAY_REMAIN_3},
                                              {7, Names::DAY_REMAIN_7},
                                              {30, Names::DAY_REMAIN_30}};
  for (const auto& [least, event] : told) {
    if (days < least) return;
    // Skips what was told without stopping, so a player who returns after a gap catches up: at 8
    // days the first three events can go out in one start.
    if (IsRecordAnalytic(event)) continue;
    RecordAnalytic(event);
    TellAttribution(event);
  }
}

bool CustomAnalyticUtils::IsAppFirstLaterIn24Hour() {
  return EventTimer::TimeSinceEvent(kFirstRun) < HOUR_X_24;
}
bool CustomAnalyticUtils::IsAppFirstLaterIn48Hour() {
  return EventTimer::TimeSinceEvent(kFirstRun) < HOUR_X_48;
}
void CustomAnalyticUtils::CheckFirstBuyIapIn48Hour() {
  CloudBool told("app_isFirst48HourBuyIap", PersistenceType::Highest);
  // The mark is set before the report, so a second purchase within the 48 hours reports nothing.
  if (told || !IsAppFirstLaterIn48Hour()) return;
  told = true;
  Report("boughtOnFirstDays");
}

// ---- what is counted, and what is told once

void CustomAnalyticUtils::RecordAnalytic(const std::string& key) {
  if (!IsRecordAnalytic(key)) Recorded() += key;
}
bool CustomAnalyticUtils::IsRecordAnalytic(const std::string& key) {
  // Looks for the key anywhere in the joined text, so a new key should not be part of another one.
  return Recorded().Value().find(key) != std::string::npos;
}

int CustomAnalyticUtils::currentAdCount() { return KaltoPrefs::GetInt(kAdCount); }
void CustomAnalyticUtils::SetCurrentAdCount(int count) {
  // The stored count is tested, not the new one: once it has reached 5, later calls change
  // nothing.
  if (currentAdCount() >= AfAnalyticConstants::AD_MAX_COUNT) return;
  KaltoPrefs::SetInt(kAdCount, count);
  KaltoPrefs::Save();
}

int CustomAnalyticUtils::GetAnalyticNum(const std::string& key) { return Count(key); }
void CustomAnalyticUtils::UpdateAnalyticNum(const std::string& key, int add) {
  Count(key) += add;
  Cloud::Provider().Storage.SaveToDisk();
}

// ---- coins

void CustomAnalyticUtils::addIncomeBetweenOpenBusiness(int gameCoins) { Income() += gameCoins; }

void CustomAnalyticUtils::submitCoinsBetweenOpenBusiness() {
  const int cruises = Cruises(), coins = Income();
  // After 60 reported cruises nothing more is sent, and the gathered coins are not cleared either.
  if (cruises >= 60) return;
  std::string band;
  // The first 20 cruises name the upper edge of a band of 50, the later ones the lower edge of a
  // band of 100: 120 coins on cruise 5 give "150", 1234 coins on cruise 25 give "1200".
  if (cruises < 20)
    band = coins > 19999 ? "over 20000" : Above(coins, 50);
  else
    band = coins > 39999 ? "over 40000" : std::to_string(coins / 100 * 100);
  Report("incomeBetweenCruises", Above(cruises, 20), cruises, band);
  // Cleared only after the band was built and reported; the next cruise counts from zero.
  Income() = 0;
  Cruises() = cruises + 1;
}

void CustomAnalyticUtils::upgradeGenusAfterEnableUpgradeShip() {
  auto* controller = ZooAirshipUpgradeManager::Instance()->FindActiveUpgradeController();
  const auto* next = controller ? controller->GetNextUpgrade() : nullptr;
  // The controller is used only if there is a next upgrade, which also proves that the controller
  // is not null.
  if (next && controller->CheckUpgradeRequirements(*next)) Report("shipUpgradeLeftWaiting");
}

std::string CustomAnalyticUtils::getOpenBusinessIncomAnalyticValue(int coins) {
  if (coins < 0) return "0";
  if (coins >= 30000) return "over 30000";
  // The edge itself belongs to the next band: 0 gives "25" and 25 gives "50". From 4000 on the
  // bands widen, so 3999 gives "4000" but 4000 gives "4100".
  return Above(coins, coins < 4000 ? 25 : 100);
}
std::string CustomAnalyticUtils::getRunIncomeGameCoinsValue(int coins) {
  if (coins < 0) return "0";
  if (coins >= 8000) return "over 8000";
  // Same rule with finer steps: 499 gives "500", 500 gives "520".
  return Above(coins, coins < 500 ? 5 : 20);
}
std::string CustomAnalyticUtils::getMissionIncomeGameCoinsValue(int coins) {
  constexpr int kMost = 2500, kStep = 50;
  if (coins >= kMost) return fmt::format("over {0}", kMost);
  // Rounds up but keeps exact multiples, unlike the bands above: 0 stays "0", 50 stays "50" and 51
  // gives "100".
  return std::to_string((coins + kStep - 1) / kStep * kStep);
}
std::string CustomAnalyticUtils::getPunterDropOutCoinsValue(int coins) {
  // Small finds are reported exactly, up to 9; 10 itself already falls under "over 10".
  return coins < 10 ? std::to_string(coins) : "over 10";
}

}  // namespace game
