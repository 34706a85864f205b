#include "game/screens/UIPause.h"

#include "game/run/GM.h"

namespace game {

FIELDS(UIPause, lessons)
HANDLERS(UIPause, UICallback_GameToZoo, UICallback_Resume, UICallback_SelfieBegin)

void UIPause::UICallback_GameToZoo() { GM::Instance()->TransitionGameToZoo(); }
void UIPause::UICallback_Resume() { GM::Instance()->Resume(false); }
void UIPause::UICallback_SelfieBegin() { GM::Instance()->SelfieFromPause(); }

}  // namespace game
