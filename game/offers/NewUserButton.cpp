#include "game/offers/NewUserButton.h"

#include "game/core/KaltoGameUtils.h"
#include "game/offers/NewUserManager.h"

namespace game {

FIELDS(NewUserButton)

bool NewUserButton::IsOn() const { return NewUserManager::Instance()->IsShowing(); }
int NewUserButton::GetRemainingTime() const {
  return NewUserManager::Instance()->GetRemainingTime();
}
std::string NewUserButton::TimeText(int seconds) const {
  return KaltoGameUtils::SecondToNomalTime(seconds);
}
void NewUserButton::OnIconClick() { NewUserManager::Instance()->ShowInterstital(); }

}  // namespace game
