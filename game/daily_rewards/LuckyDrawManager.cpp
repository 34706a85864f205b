#include "game/daily_rewards/LuckyDrawManager.h"

#include "engine/core/Log.h"

namespace game {

FIELDS(LuckyDrawManager)

bool LuckyDrawManager::IsSetBuffValue(BuffType) const {
  NotBuilt("LuckyDrawManager::IsSetBuffValue");
  return false;
}
int LuckyDrawManager::GetLuckydrawBuffValue() const {
  NotBuilt("LuckyDrawManager::GetLuckydrawBuffValue");
  return 0;
}

void LuckyDrawManager::BuffEffectStarFrom(int) { NotBuilt("LuckyDrawManager::BuffEffectStarFrom"); }

void LuckyDrawManager::SetDrawTicketNumber(int) {
  NotBuilt("LuckyDrawManager::SetDrawTicketNumber");
}

bool LuckyDrawManager::IsCanPush(bool, int) {
  engine::NotBuilt("LuckyDrawManager::IsCanPush");
  return {};
}
Routine LuckyDrawManager::OnZooTransition() {
  engine::NotBuilt("LuckyDrawManager::OnZooTransition");
  co_return;
}

RectTransform* LuckyDrawManager::GetLuckyDrawTicketUIUseButton() const {
  engine::NotBuilt("LuckyDrawManager::GetLuckyDrawTicketUIUseButton");
  return nullptr;
}
RectTransform* LuckyDrawManager::GetLuckyDrawTicketObtainButton() const {
  engine::NotBuilt("LuckyDrawManager::GetLuckyDrawTicketObtainButton");
  return nullptr;
}
void LuckyDrawManager::SetLuckdrawResult(bool, LuckyDrawAdType) {
  NotBuilt("LuckyDrawManager::SetLuckdrawResult");
}

}  // namespace game
