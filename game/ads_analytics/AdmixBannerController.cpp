#include "game/ads_analytics/AdmixBannerController.h"

#include "engine/core/Log.h"
#include "game/ads_analytics/Report.h"

namespace game {

FIELDS(AdmixBannerController)
HANDLERS(AdmixBannerController, OnPlacementLoadSuccess, OnPlacementLoadFail, OnGazeStartLite,
         OnGazeEndLite, OnClickLite)

void AdmixBannerController::OnPlacementLoadSuccess() {
  Log::Info("AdmixBannerController -> OnPlacementLoadSuccess");
  Report("zooAdvertLoaded");
}
void AdmixBannerController::OnPlacementLoadFail() {
  Log::Info("AdmixBannerController -> OnPlacementLoadFail");
}
void AdmixBannerController::OnGazeStartLite() {
  Log::Info("AdmixBannerController -> OnGazeStartLite");
}
void AdmixBannerController::OnGazeEndLite() { Log::Info("AdmixBannerController -> OnGazeEndLite"); }
void AdmixBannerController::OnClickLite() { Log::Info("AdmixBannerController -> OnClickLite"); }

}  // namespace game
