#include "game/ads_analytics/AdInterstitialDelegateController.h"

#include "game/ads_analytics/AdManager.h"
#include "game/ads_analytics/Report.h"
#include "game/ads_analytics/SwrveAdvertConstants.h"
#include "game/ads_analytics/SwrveAllUserConstants.h"
#include "game/ads_analytics/SwrveCustomUserProperty.h"
#include "game/ads_analytics/SwrveDeepLinkProperty.h"
#include "game/ads_analytics/SwrveUserProperty.h"
#include "game/core/sound/AudioGlobal.h"
#include "game/progression/npsManager.h"

namespace game {

static void BackFromPause() {
  AudioGlobal::StopAdvert();
  AdManager::Instance()->isDisplayInterstitial = false;
}

void AdInterstitialDelegateController::IniterstitialCallback(AdEvent adEvent) {
  using Words = SwrveAdvertConstants;
  if (adEvent == AdEvent::AdEventClose) {
    BackFromPause();
    Report("pauseAdvertClosed");
    SwrveCustomUserProperty::AddUserPropertyValueByKey(
        SwrveDeepLinkProperty::TRIGER_PROPERTY_RMADIAP, 1, PersistenceType::HighestAndLatest);
  } else if (adEvent == AdEvent::AdEventShowFail) {
    BackFromPause();  // nobody will close what never came
    Report("pauseAdvertResult", "failed");
  } else if (adEvent == AdEvent::AdEventShowSuccess) {
    Report("pauseAdvertResult", "display");
    SwrveCustomUserProperty::AddUserPropertyValueByKey(SwrveUserProperty::ALL_INTER_WATCH, 1,
                                                       PersistenceType::Highest);
    Report("pauseAdvertSeen");
    ReportAdvertSeen(SwrveAllUserConstants::PV_INTERSTITIAL_SUCCESS);
    if (npsManager::IsActive())
      Report("advertImpression", Words::EVENT_INTER_IMPRESSION, Words::PK_INTER_IMPRESSION);
    else
      Report("advertImpression", Words::EVENT_OLD_INTER_IMPRESSION, Words::PK_OLD_INTER_IMPRESSION);
  }
}

}  // namespace game
