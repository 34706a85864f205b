/*
 * Decides after a run whether the bar with a subscription appears, and keeps the one that the
 * player touched. Create reads the rules into endGame_; without them the counting calls do nothing
 * and Notification only hides the bar. TakeWanted hands over the touched model once and forgets
 * it.
 */
#include "game/store/subscriptions/SubscribeNotificationController.h"

#include <nlohmann/json.hpp>

#include "game/ads_analytics/Report.h"
#include "game/live_events/SpecialBossManager.h"
#include "game/progression/BoostedRunManager.h"
#include "game/screens/Hud.h"
#include "game/store/SubscribeManager.h"
#include "game/store/subscriptions/SubscribeFunctionSwitch.h"
#include "game/store/subscriptions/SubscribeNotificationBarUI.h"

namespace game {

void SubscribeNotificationController::Create(const std::string& data) {
  // Dropped before reading, so that unusable data leaves no former rules in force. The count of
  // short runs starts again with the new object.
  endGame_.reset();
  const Json block = OnlineDataBase::Parse(data);
  // The key is checked first because reading a missing one from a constant Json object is
  // undefined.
  if (!block.is_object() || !block.contains("end_game") || !block["end_game"].is_object()) return;
  endGame_ = std::make_unique<SubscribeNotificationEndGame>();
  endGame_->UpdateParamByDict(block["end_game"]);
}

void SubscribeNotificationController::StartEventTimer() {
  if (endGame_) endGame_->StartEventTimer();
}
void SubscribeNotificationController::UpdateEndGameCount(int metre) {
  if (endGame_) endGame_->UpdateEndGameCount(metre);
}
void SubscribeNotificationController::ResetCurrentShowCount() {
  if (endGame_) endGame_->ResetCurrentShowCount();
}

void SubscribeNotificationController::Notification() {
  // Hides the bar of an earlier run, which would otherwise stay when one of the checks below ends
  // the call.
  if (bar_) bar_->UpdateStatus(nullptr);
  if (!endGame_ || !SubscribeFunctionSwitch::IsSupportSubscribe() ||
      SpecialBossManager::Instance()->bossMissionActivated() ||
      BoostedRunManager::Instance()->IsBoostActive() || !endGame_->IsCanNotification())
    return;
  if (!Hud::Panel(bar_, "Subscribe/SubscribeNotificationBar",
                  Hud::Root()->Find("MiddleBars/MissionList")))
    return;
  bar_->UpdateStatus(SubscribeManager::Instance()->GetSubscribeModel(endGame_->subscribeId));
  // UpdateStatus may have left the bar hidden, for instance because the subscription runs already.
  // Such an offer is neither reported nor counted against the day's limit.
  if (!bar_->object()->activeSelf()) return;
  Report("subscriptionOffered");
  endGame_->UpdateShowCount();
}

}  // namespace game
