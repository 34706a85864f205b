#include "game/zoo/KaltoDataManager.h"

#include "game/core/save/Cloud.h"

namespace game {

FIELDS(KaltoDataManager)

bool KaltoDataManager::IsFinishGuideOpenBusiness() const { return mIsGuideOpenBusiness; }
void KaltoDataManager::FinishGuideOpenBusiness() {
  mIsGuideOpenBusiness = true;
  Cloud::Provider().Storage.Save();
  mFirstOpenGatesVideoAd = true;
}
bool KaltoDataManager::IsGuideZooUpdate() const { return !mIsGuideZooUpdate; }
void KaltoDataManager::FinishGuideZooUpdate() {
  mIsGuideZooUpdate = true;
  Cloud::Provider().Storage.Save();
}
void KaltoDataManager::SetEnterChristmasType(const std::string& type) {
  if (mEnterChristmasType.empty()) mEnterChristmasType = type;
}

}  // namespace game
