#include "game/offers/NewUserGiftButtonHomeUI.h"

#include "game/offers/NewUserGiftConstants.h"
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
  NewUserGiftManager::CustomEvent(NewUserGiftConstants::NEW_USER_GIFT_BUTTON, "click");
  NewUserGiftManager::Instance()->ShowNewUserUI();
}

}  // namespace game
