#include "game/zoo/KaltoDataManager.h"

#include "engine/core/Log.h"

namespace game {

FIELDS(KaltoDataManager)

bool KaltoDataManager::IsFinishGuideOpenBusiness() const {
  NotBuilt("KaltoDataManager::IsFinishGuideOpenBusiness");
  return {};
}

void KaltoDataManager::FinishGuideOpenBusiness() {
  engine::NotBuilt("KaltoDataManager::FinishGuideOpenBusiness");
}

bool KaltoDataManager::IsGuideZooUpdate() const {
  engine::NotBuilt("KaltoDataManager::IsGuideZooUpdate");
  return {};
}

void KaltoDataManager::FinishGuideZooUpdate() {
  engine::NotBuilt("KaltoDataManager::FinishGuideZooUpdate");
}

void KaltoDataManager::SetEnterChristmasType(const std::string&) {
  engine::NotBuilt("KaltoDataManager::SetEnterChristmasType");
}

void KaltoDataManager::OnCreate() { engine::NotBuilt("KaltoDataManager::OnCreate"); }

}  // namespace game
