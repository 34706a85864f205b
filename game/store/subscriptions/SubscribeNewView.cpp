/*
 * Connects the page selector with the details and reports what the player looks at. A choice in
 * subscribeSelect comes back through the delegate to OnItemSelect, which remembers the model,
 * fills the details and reports the view. The film button then works on the remembered model.
 */
#include "game/store/subscriptions/SubscribeNewView.h"

#include "engine/core/Log.h"
#include "game/ads_analytics/CustomAnalyticUtils.h"
#include "game/ads_analytics/Report.h"
#include "game/ads_analytics/SwrveIapConstants.h"
#include "game/platform/KTPlaySDKManager.h"
#include "game/screens/UIPopupManager.h"
#include "game/store/SubscribeManager.h"
#include "game/store/subscriptions/SubscribeAnalyticUtils.h"
#include "game/store/subscriptions/SubscribeDetailsController.h"
#include "game/store/subscriptions/SubscribeSelectView.h"

namespace game {

FIELDS(SubscribeNewView, subscribeSelect, detailsController)
HANDLERS(SubscribeNewView, HideSubscribeUI, OnInfoClick)

using Names = SubscribeAnalyticUtils;

void SubscribeNewView::OnCreate() {
  // Has to be set before the first selection. SelectIndex doesn't trigger the same page twice, so
  // a choice made earlier would leave the details unfilled.
  subscribeSelect->SetSelectDelegate([this](const SubscribeModel& model) { OnItemSelect(model); });
}
// Asking for the page that is already selected changes nothing, and so reports no new view.
void SubscribeNewView::ScrollToIndex(int index) { subscribeSelect->SelectIndex(index); }
void SubscribeNewView::HideSubscribeUI() {
  // The screen is hidden first; only then may the queue of popups go on.
  SubscribeManager::Instance()->SetSubscribeViewVisiable(false, 0);
  UIPopupManager::Instance()->ContinuePopupExecute();
}

void SubscribeNewView::OnItemSelect(const SubscribeModel& model) {
  // The model is only borrowed and has to outlive its selection here.
  subscribeModel = &model;
  detailsController->InitView(model);
  Report("subscriptionShown", Names::GetSwrveAnalyticValue(model.subscribeId),
         Names::GetDisplayPayloadKey(model.subscribeId));
}

void SubscribeNewView::OnInfoClick() {
  // Until a page has been selected there is no film to open.
  if (!subscribeModel) return;
  const std::string& id = subscribeModel->subscribeId;
  KTPlaySDKManager::Instance()->OpenDeepLink(subscribeModel->ktplayDeepLink);
  Log::Info("SubscribeNewView -> openDeepLinkVideo : {}", subscribeModel->ktplayDeepLink);
  Report("subscriptionFilm", id, Names::GetSwrveAnalyticValue(id), Names::GetVideoPayloadKey(id));
  // The id is part of the key, so clicks are counted for each subscription apart.
  CustomAnalyticUtils::UpdateAnalyticNum(SwrveIapConstants::VIDEO_CLICK + id, 1);
}

}  // namespace game
