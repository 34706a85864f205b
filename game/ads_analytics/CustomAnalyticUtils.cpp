#include "game/ads_analytics/CustomAnalyticUtils.h"

#include "engine/core/Log.h"
#include "game/ads_analytics/AfAnalyticConstants.h"
#include "game/core/save/KaltoPrefs.h"
#include "game/progression/ZooAirshipUpgradeManager.h"

namespace game {

FIELDS(CustomAnalyticUtils)

std::string CustomAnalyticUtils::getRunIncomeGameCoinsValue(int coins) {
  if (coins < 0) return "0";
  if (coins >= 8000) return "over 8000";
  const int step = coins < 500 ? 5 : 20;
  return std::to_string((coins / step + 1) * step);
}

std::string CustomAnalyticUtils::getOpenBusinessIncomAnalyticValue(int coins) {
  if (coins < 0) return "0";
  if (coins >= 30000) return "over 30000";
  const int step = coins < 4000 ? 25 : 100;
  return std::to_string((coins / step + 1) * step);
}
std::string CustomAnalyticUtils::getPunterDropOutCoinsValue(int coins) {
  return coins < 10 ? std::to_string(coins) : "over 10";
}

void CustomAnalyticUtils::submitCoinsBetweenOpenBusiness() {
  NotBuilt("CustomAnalyticUtils::submitCoinsBetweenOpenBusiness");
}
void CustomAnalyticUtils::addIncomeBetweenOpenBusiness(int) {
  NotBuilt("CustomAnalyticUtils::addIncomeBetweenOpenBusiness");
}

std::string CustomAnalyticUtils::getMissionIncomeGameCoinsValue(int) {
  engine::NotBuilt("CustomAnalyticUtils::getMissionIncomeGameCoinsValue");
  return {};
}

void CustomAnalyticUtils::upgradeGenusAfterEnableUpgradeShip() {
  engine::NotBuilt("CustomAnalyticUtils::upgradeGenusAfterEnableUpgradeShip");
}

int CustomAnalyticUtils::GetLevel() { return ZooAirshipUpgradeManager::Instance()->GetUserLevel(); }

bool CustomAnalyticUtils::IsAppFirstLaterIn24Hour() {
  NotBuilt("CustomAnalyticUtils::IsAppFirstLaterIn24Hour");
  return false;
}
bool CustomAnalyticUtils::IsRecordAnalytic(const std::string&) {
  NotBuilt("CustomAnalyticUtils::IsRecordAnalytic");
  return false;
}
void CustomAnalyticUtils::RecordAnalytic(const std::string&) {
  NotBuilt("CustomAnalyticUtils::RecordAnalytic");
}

int CustomAnalyticUtils::currentAdCount() { return KaltoPrefs::GetInt("CustomAnalyticUtils_AdCount"); }
void CustomAnalyticUtils::SetCurrentAdCount(int count) {
  if (currentAdCount() >= AfAnalyticConstants::AD_MAX_COUNT) return;
  KaltoPrefs::SetInt("CustomAnalyticUtils_AdCount", count);
  KaltoPrefs::Save();
}

}  // namespace game
