#include "game/daily_rewards/DailyGiftButtonHomeUI.h"

#include "engine/ui/Text.h"
#include "game/core/KaltoGameUtils.h"
#include "game/customisation/BadgeManager.h"
#include "game/daily_rewards/DailyGiftManager.h"

namespace game {

FIELDS(DailyGiftButtonHomeUI, icon, badgeIcon)
HANDLERS(DailyGiftButtonHomeUI, ShowPage)

void DailyGiftButtonHomeUI::UpdateView() {
  const auto gift = DailyGiftManager::Instance();
  if (!gift->IsActive()) return object()->SetActive(false);
  timeCountDown->SetText(KaltoGameUtils::GetDHM(gift->GetSurplusTime()));
  const bool badgeIsEnable = BadgeManager::Instance()->IsEnable();
  icon->SetActive(!badgeIsEnable);
  badgeIcon->SetActive(badgeIsEnable);
}
void DailyGiftButtonHomeUI::ShowPage() {
  DailyGiftManager::CustomEvent("benefits_button_click", "1");
  DailyGiftManager::Instance()->ShowPage();
}

}  // namespace game
