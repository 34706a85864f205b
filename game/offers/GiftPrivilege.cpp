#include "game/offers/GiftPrivilege.h"

#include "game/core/EventTimer.h"
#include "game/core/KaltoEventManager.h"
#include "game/core/economy/EconomyManager.h"
#include "game/core/save/Cloud.h"
#include "game/store/AdToIAP_Revive.h"

namespace game {

void GiftPrivilege::Begin() {
  rewardStart = EventTimer::GetCurrentLocalDays();
  currentRewardGetTime = rewardStart.Value();
}

void GiftPrivilege::FollowClock() {
  if (rewardStart > EventTimer::GetCurrentLocalDays()) Begin();
}

int GiftPrivilege::DaysLeft() const {
  return rewardStart + rewardLimit - 1 - EventTimer::GetCurrentLocalDays();
}
bool GiftPrivilege::IsReady() const {
  return IsWithInRewardTime() && currentRewardGetTime < EventTimer::GetCurrentLocalDays();
}

bool GiftPrivilege::Take() {
  constexpr int kCoins = 3000, kRevives = 5;
  if (!IsReady()) return false;
  const CloudSaveWrapper::Together together(Cloud::Provider().Storage);
  currentRewardGetTime = EventTimer::GetCurrentLocalDays();
  AdToIAP_Revive::Instance()->ReviveResidualCount += kRevives;
  EconomyManager::Instance()->EarnMoney(kCoins, "Gift", "ActivitiesReward", true, true);
  KaltoEventManager::Instance()->PostNotify(KaltoEventKey::REFRESH_GET_REWARD_BTN);
  return true;
}

}  // namespace game
