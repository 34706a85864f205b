#include "game/offers/GiftPrivilege.h"

#include <algorithm>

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

// By a clock that was wrong for a while, more rewards may be taken than days have passed.
int GiftPrivilege::DaysLeft() const {
  const int today = EventTimer::GetCurrentLocalDays();
  const int rewards = rewardsTaken + (currentRewardGetTime != today);  // with today's
  return rewardLimit - 1 - std::max(today - rewardStart, rewards);
}
bool GiftPrivilege::IsReady() const {
  return IsWithInRewardTime() && currentRewardGetTime != EventTimer::GetCurrentLocalDays();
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
