#include "game/live_events/BossTokenRefresh.h"

#include "game/core/KaltoEventManager.h"
#include "game/live_events/SpecialBossManager.h"

namespace game {

FIELDS(BossTokenRefresh, tokenIcon, tokenTxt)

void BossTokenRefresh::OnCreate() {
  tokenIcon->SetSprite(SpecialBossManager::Instance()->presentIcon.Get());
  KaltoEventManager::Instance()->Register(KaltoEventKey::REFRESH_SPECIAL_BOSS_PRESENT, this,
                                          &BossTokenRefresh::RefreshPresentText);
  RefreshPresentText();
}
void BossTokenRefresh::OnDestroy() {
  KaltoEventManager::Instance()->UnRegister(KaltoEventKey::REFRESH_SPECIAL_BOSS_PRESENT, this,
                                            &BossTokenRefresh::RefreshPresentText);
}
void BossTokenRefresh::RefreshPresentText() {
  tokenTxt->SetText(std::to_string(SpecialBossManager::Instance()->GetPresentValue()));
}

}  // namespace game
