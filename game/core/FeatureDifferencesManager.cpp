#include "game/core/FeatureDifferencesManager.h"

#include <algorithm>

#include "engine/app/Device.h"
#include "game/core/KaltoLocalization.h"
#include "game/core/save/ValueText.h"
#include "game/platform/KTPlaySDKManager.h"
#include "game/platform/KaltoNxoProductData.h"
#include "game/platform/KaltoNxoRecordVideo.h"
#include "game/progression/ZooAirshipUpgradeManager.h"
#include "game/progression/npsManager.h"
#include "game/store/PaymentBase.h"

namespace game {

FIELDS(FeatureDifferencesManager, categoryIgnore, hintIgnore, missionsIgnore, freeCheckMissionLevel)

namespace {

template <class T>
bool Has(const std::vector<T>& list, const T& what) {
  return std::find(list.begin(), list.end(), what) != list.end();
}

}  // namespace

void FeatureDifferencesManager::OnCreate() { IsChina = KaltoLocalization::IsChinaChannel(); }

bool FeatureDifferencesManager::IsIgnoreHat(HatCategory category) const {
  return IsChina && Has(categoryIgnore, category);
}
bool FeatureDifferencesManager::IsIgnoreHint(const std::string& localisationKey) const {
  return IsChina && Has(hintIgnore, localisationKey);
}
bool FeatureDifferencesManager::IsIgnoreMissions(int missionId) const {
  return !IsChina && Device::platform() != Platform::Ios && Has(missionsIgnore, missionId);
}

bool FeatureDifferencesManager::IsFreeMissionCheck() const {
  if (IsChina || Device::platform() == Platform::Ios || npsManager::IsActive()) return false;
  return ZooAirshipUpgradeManager::Instance()->GetRegularAirshipLevel() + 1 < freeCheckMissionLevel;
}

bool FeatureDifferencesManager::IsRecorderVideo() const {
  return !IsChina && KaltoNxoRecordVideo::IsCaptureSupported();
}
bool FeatureDifferencesManager::IsInTopRight() { return !KaltoLocalization::IsChinaChannel(); }

PaymentBase* FeatureDifferencesManager::GetPayment(
    const std::vector<Ref<PaymentBase>>& paymentList) const {
  for (const Ref<PaymentBase>& payment : paymentList)
    if (payment && payment->name().find(IsChina ? "China" : "Global") != std::string::npos)
      return payment.get();
  return nullptr;
}

std::string FeatureDifferencesManager::MatchPriceDisplay(const KaltoNxoProductData& product) const {
  return IsChina ? ToValueText(product.price) + "元" : product.priceDisplay;
}

void FeatureDifferencesManager::StartDeepLinkNotification(std::function<void()> call,
                                                          bool isInitToShow, bool isInitToShip,
                                                          bool tutorialComplete) const {
  if (IsChina ? !isInitToShow && isInitToShip : isInitToShow)
    KTPlaySDKManager::Instance()->StartDeepLinkNotification(tutorialComplete, std::move(call));
}

}  // namespace game
