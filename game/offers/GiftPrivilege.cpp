#include "game/offers/GiftPrivilege.h"

#include "game/core/EventTimer.h"
#include "game/core/KaltoEventManager.h"
#include "game/core/economy/EconomyManager.h"
#include "game/core/save/Cloud.h"
#include "game/offers/GiftManager.h"
#include "game/store/AdToIAP_Revive.h"

namespace game {

void GiftPrivilege::Begin() {
  rewardStart = EventTimer::GetCurrentLocalDays();
  currentRewardGetTime = rewardStart.Value();
  rewardsTaken = 0;
}

void GiftPrivilege::FollowClock() {
  if (rewardStart <= EventTimer::GetCurrentLocalDays()) return;
  rewardStart = EventTimer::GetCurrentLocalDays();
  currentRewardGetTime = rewardStart.Value();
}

int GiftPrivilege::DaysLeft() const {
  return rewardStart + rewardLimit - 1 - EventTimer::GetCurrentLocalDays();
}
// A clock that was ahead may have taken the last one on a day that is yet to come.
bool GiftPrivilege::IsReady() const {
  return IsWithInRewardTime() && rewardsTaken < rewardLimit - 1 &&
         currentRewardGetTime != EventTimer::GetCurrentLocalDays();
}

bool GiftPrivilege::Take() {
  const GiftReward* reward = GiftManager::Instance()->PrivilegeReward();
  if (!reward || !IsReady()) return false;
  const CloudSaveWrapper::Together together(Cloud::Provider().Storage);
  currentRewardGetTime = EventTimer::GetCurrentLocalDays();
  ++rewardsTaken;
  AdToIAP_Revive::Instance()->ReviveResidualCount += reward->reviveCount;
  EconomyManager::Instance()->EarnMoney(reward->coins, "Gift", "ActivitiesReward", true, true);
  KaltoEventManager::Instance()->PostNotify(KaltoEventKey::REFRESH_GET_REWARD_BTN);
  return true;
}

}  // namespace game
