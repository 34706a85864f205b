#include "game/ads_analytics/SpecialAnalyticManager.h"

#include "engine/core/Log.h"
namespace game {

FIELDS(SpecialAnalyticManager)

void SpecialAnalyticManager::MissionOnBegin() {
  NotBuilt("SpecialAnalyticManager::MissionOnBegin");
}
void SpecialAnalyticManager::MissionOnBegin(const std::string&) {
  NotBuilt("SpecialAnalyticManager::MissionOnBegin");
}
void SpecialAnalyticManager::MissionOnCompleted(const std::string&) {
  NotBuilt("SpecialAnalyticManager::MissionOnCompleted");
}

void SpecialAnalyticManager::OnReward(int, RewardType) {
  NotBuilt("SpecialAnalyticManager::OnReward");
}

void SpecialAnalyticManager::MissionOnFailed() {
  engine::NotBuilt("SpecialAnalyticManager::MissionOnFailed");
}
void SpecialAnalyticManager::OnUse(const std::string&, int) {
  engine::NotBuilt("SpecialAnalyticManager::OnUse");
}

void SpecialAnalyticManager::OnUpgradeAnimal(GenusName, int) {
  engine::NotBuilt("SpecialAnalyticManager::OnUpgradeAnimal");
}

}  // namespace game
