#include "game/offers/NewUserGiftButtonHomeUI.h"

#include "game/ads_analytics/Report.h"
#include "game/offers/NewUserGiftManager.h"

namespace game {

FIELDS(NewUserGiftButtonHomeUI)

void NewUserGiftButtonHomeUI::OnStart() {
  pushesADay = NewUserGiftManager::Instance()->PushCount();
  TimedOffer::OnStart();
}
bool NewUserGiftButtonHomeUI::IsOn() const {
  return NewUserGiftManager::Instance()->IsActiveActivity();
}
int NewUserGiftButtonHomeUI::GetRemainingTime() const {
  return NewUserGiftManager::Instance()->GetRemainingTime();
}
void NewUserGiftButtonHomeUI::OnIconClick() {
  Report("newcomersPacksPressed");
  NewUserGiftManager::Instance()->ShowNewUserUI();
}

}  // namespace game
