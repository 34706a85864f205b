#include "game/offers/RechargeGiftTipsUI.h"

#include "engine/ui/Text.h"
#include "engine/ui/VerticalLayoutGroup.h"
#include "game/core/KaltoGameUtils.h"
#include "game/offers/RechargeGiftManager.h"

namespace game {

FIELDS(RechargeGiftTipsUI, panel, tips, timer, pages)

void RechargeGiftTipsUI::OnStart() {
  Refresh();  // before the pages measure themselves
  CallEvery("Refresh", 1, 1, [this] { Refresh(); });
}
void RechargeGiftTipsUI::Refresh() {
  const auto manager = RechargeGiftManager::Instance();
  panel->SetActive(manager->IsEnable() && !manager->IsCanReward());
  pages->padding.y = panel->activeSelf() ? object()->rect()->height() : 0;
  if (!panel->activeSelf()) return;
  tips->SetText(manager->GetTipsDesc());
  timer->SetText(KaltoGameUtils::GetDHM(manager->GetRemindSeconds()));
}

}  // namespace game
