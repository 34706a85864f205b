#include "game/customisation/LassoNotificationBar.h"

#include "engine/core/Localisation.h"
#include "engine/ui/Text.h"
#include "game/ads_analytics/AdManager.h"
#include "game/ads_analytics/Report.h"
#include "game/customisation/LassoData.h"
#include "game/customisation/LassoManager.h"
#include "game/run/GM.h"

namespace game {

FIELDS(LassoNotificationBar, videoBUtton, GoLassoButton, descText)
HANDLERS(LassoNotificationBar, VideoOnlick, GoLassoOnlick)

void LassoNotificationBar::RefreshView(const LassoData& lasso) {
  const bool owned = lasso.IsUnlockLasso();
  videoBUtton->SetActive(!owned);
  GoLassoButton->SetActive(owned);
  descText->SetText(Localisation::Term(owned ? "LassoResult_1" : "LassoResult_2"));
  Report(owned ? "lassoVisitOffered" : "lassoVideoOffered");
}
void LassoNotificationBar::VideoOnlick() {
  const auto lassos = LassoManager::Instance();
  const int place = lassos->GetLassoindex(lassos->curLassoId);
  Report("lassoVideoClicked");
  AdManager::Instance()->ShowAd_LassoGetTryTimes(lassos->lassoDatas[place]);
}
void LassoNotificationBar::GoLassoOnlick() {
  LassoManager::Instance()->isNotificationGoZoo = true;
  Report("lassoVisitClicked");
  GM::Instance()->TransitionGameToZoo();
}

}  // namespace game
