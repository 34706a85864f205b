#include "game/zoo/KaltoDataManager.h"

#include "game/core/save/Cloud.h"

namespace game {

FIELDS(KaltoDataManager)

void KaltoDataManager::OnCreate() {
  mIsGuideOpenBusiness.emplace("IsGuideOpenBusiness", PersistenceType::Highest);
  mIsGuideZooUpdate.emplace("IsGuideZooUpdate", PersistenceType::Highest);
}

bool KaltoDataManager::IsFinishGuideOpenBusiness() const { return mIsGuideOpenBusiness->Value(); }
void KaltoDataManager::FinishGuideOpenBusiness() {
  mIsGuideOpenBusiness->SetValue(true);
  Cloud::Provider().Storage.Save();
  mFirstOpenGatesVideoAd = true;
}
bool KaltoDataManager::IsGuideZooUpdate() const { return !mIsGuideZooUpdate->Value(); }
void KaltoDataManager::FinishGuideZooUpdate() {
  mIsGuideZooUpdate->SetValue(true);
  Cloud::Provider().Storage.Save();
}
void KaltoDataManager::SetEnterChristmasType(const std::string& type) {
  if (mEnterChristmasType.empty()) mEnterChristmasType = type;
}

}  // namespace game
