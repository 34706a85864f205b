#include "game/screens/Hud.h"

#include "engine/animation/Animator.h"
#include "game/screens/UIController.h"

namespace game {

Transform* Hud::Root() { return UIController::Instance()->uiAnim->transform(); }

void Hud::HideZoo(bool hidden) {
  const auto ui = UIController::Instance();
  if (!ui || !ui->uiAnim) return;  // the game ends
  if (hidden) ui->LeaveMap();      // it is the zoo that comes back
  ui->uiAnim->SetBool(UIController::animBoolZooHideUI, hidden);
}

}  // namespace game
