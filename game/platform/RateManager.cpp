#include "game/platform/RateManager.h"

#include "engine/app/Device.h"
#include "engine/core/Localisation.h"
#include "game/ads_analytics/Report.h"
#include "game/core/FeatureDifferencesManager.h"
#include "game/core/online/OnlineParameter.h"
#include "game/core/save/KaltoPrefs.h"
#include "game/platform/KaltoNxoUtils.h"
#include "game/platform/SdkAnswer.h"

namespace game {

FIELDS(RateManager)
HANDLERS(RateManager, OnRateWindow)

static constexpr const char* gameTimesCountSaveKey = "gameTimesCount";
static std::string allowRateSaveKey() {
  return "allowRateSaveKey_" + KaltoNxoUtils::getVersionName();
}

void RateManager::OnCreate() {
  gameTimesCount = KaltoPrefs::GetInt(gameTimesCountSaveKey, 0);
  allowRate = static_cast<AllowRate>(
      KaltoPrefs::GetInt(allowRateSaveKey(), static_cast<int>(AllowRate::allow)));
}

bool RateManager::IsSupportRateUs() { return FeatureDifferencesManager::Instance()->IsRate(); }

void RateManager::AddUpGameTimeCount() {
  if (allowRate == AllowRate::refuse || !IsGameToZoo || !IsSupportRateUs()) return;
  KaltoPrefs::SetInt(gameTimesCountSaveKey, ++gameTimesCount);
  KaltoPrefs::Save();
}

bool RateManager::IsDue() const {
  if (!IsGameToZoo || !IsSupportRateUs() || allowRate == AllowRate::refuse) return false;
  const int due = allowRate == AllowRate::allow ? OnlineParameter::GetFirstTimeGameCountToRate()
                                                : OnlineParameter::GetNextTimeGameCountToRate();
  return gameTimesCount >= due;
}

void RateManager::CheckIsRate() {
  if (!IsDue()) return;
  using L = Localisation;
  Report("ratingAsked");
  KaltoNxoUtils::ShowAlert(L::Term("RateWindowTitle"), L::Term("RateWindowContent"),
                           L::Term("RateWindowConfirm"), L::Term("RateWindowRefuse"),
                           L::Term("RateWindowNextTime"), this, "OnRateWindow");
}

void RateManager::OnRateWindow(const std::string& msg) {
  gameTimesCount = 0;
  switch (SdkAnswer::ToInt(msg).value_or(-1)) {
    case 1:
      setAllowRate(AllowRate::refuse);
      openReviewPage();
      return Report("ratingAgreed");
    case 0:
      setAllowRate(AllowRate::refuse);
      return Report("ratingRefused");
    case 2:
      setAllowRate(AllowRate::nextTime);
      return Report("ratingPutOff");
    default:
      return;
  }
}

void RateManager::setAllowRate(AllowRate allow) {
  allowRate = allow;
  KaltoPrefs::SetInt(allowRateSaveKey(), static_cast<int>(allow));
  KaltoPrefs::Save();
}
void RateManager::openReviewPage() {
  KaltoNxoUtils::openReviewPage("https://www.example.com/store/apps/details?id=" +
                                Device::applicationId());
}

}  // namespace game
