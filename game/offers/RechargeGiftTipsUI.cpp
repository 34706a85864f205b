#include "game/offers/RechargeGiftTipsUI.h"

#include "engine/core/Localisation.h"
#include "engine/ui/Text.h"
#include "game/core/KaltoGameUtils.h"
#include "game/offers/RechargeGiftManager.h"

namespace game {

FIELDS(RechargeGiftTipsUI, panel, tips, timer, pages)

void RechargeGiftTipsUI::OnStart() {
  pagesCorner_ = pages->offsetMin();
  CallEvery("Refresh", 0, 1, [this] { Refresh(); });
}
void RechargeGiftTipsUI::Refresh() {
  const auto manager = RechargeGiftManager::Instance();
  panel->SetActive(manager->IsEnable());
  const float height = panel->activeSelf() ? transform()->AsRect()->height() : 0;
  pages->SetOffsets(pagesCorner_ + Vec2(0, height), pages->offsetMax());
  if (!panel->activeSelf()) return;
  tips->SetText(manager->IsCanReward() ? Localisation::Term("rechargeYours")
                                       : manager->GetRechargeTips());
  timer->SetText(KaltoGameUtils::GetDHM(manager->GetRemindSeconds()));
}

}  // namespace game
