#include "game/daily_rewards/LuckyGiftController.h"

#include <algorithm>

#include "game/core/KaltoEventManager.h"
#include "game/core/save/Cloud.h"

namespace game {

LuckyGiftController::LuckyGiftController() : luckyGiftDatas(LuckyGiftData::LoadLuckyGiftConfig()) {}

void LuckyGiftController::Tell() {
  KaltoEventManager::Instance()->PostNotify(KaltoEventKey::LUCKY_GIFT_REFRESH_UI);
  KaltoEventManager::Instance()->PostNotify(KaltoEventKey::LUCKY_GIFT_REFRESH_TIPS);
}

void LuckyGiftController::DoRewardBuff() {
  ++rewardBuffCount;
  Tell();
}
void LuckyGiftController::AddDebugRewardBuffCount(int num) {
  rewardBuffCount = num;
  Tell();
  Cloud::Provider().Storage.Save();
}

LuckyGiftData* LuckyGiftController::GetCurrentGiftData() {
  for (LuckyGiftData& gift : luckyGiftDatas)
    if (gift.IsOffered() && (!IsReached(gift) || !gift.IsReceived())) return &gift;
  return nullptr;
}
bool LuckyGiftController::HasGiftReward() const {
  return std::any_of(luckyGiftDatas.begin(), luckyGiftDatas.end(), [&](const LuckyGiftData& gift) {
    return gift.IsOffered() && IsReached(gift) && !gift.IsReceived();
  });
}

bool LuckyGiftController::DoReward(LuckyGiftData& gift) {
  if (!IsReached(gift) || gift.IsReceived()) return false;
  CloudSaveWrapper::Together together(Cloud::Provider().Storage);
  gift.DoReceiveAwards();
  CheckAndResetReceiveStatus();
  Cloud::Provider().Storage.Save();
  KaltoEventManager::Instance()->PostNotify(KaltoEventKey::LUCKY_GIFT_REFRESH_TIPS);
  return true;
}

// Those for players with badges and those for the others go round by themselves.
void LuckyGiftController::CheckAndResetReceiveStatus() {
  const auto last = std::find_if(luckyGiftDatas.rbegin(), luckyGiftDatas.rend(),
                                 [](const LuckyGiftData& gift) { return gift.IsOffered(); });
  if (last == luckyGiftDatas.rend() || !last->IsReceived()) return;
  for (LuckyGiftData& gift : luckyGiftDatas)
    if (gift.IsOffered()) gift.ResetReceiveStatus();
  rewardBuffCount = 0;
}

}  // namespace game
