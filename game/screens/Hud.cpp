#include "game/screens/Hud.h"

#include "engine/animation/Animator.h"
#include "game/airships/UIZoo.h"
#include "game/progression/ZooAirshipUpgradeManager.h"
#include "game/run/GM.h"
#include "game/screens/UIController.h"

namespace game {

Transform* Hud::Root() { return UIController::Instance()->uiAnim->transform(); }

void Hud::HideZoo(bool hidden) {
  const auto ui = UIController::Instance();
  if (!ui || !ui->uiAnim) return;  // the game ends
  if (hidden) {
    ui->LeaveMap();  // it is the zoo that comes back
    PutAwayNews();
  }
  // A window has closed over the rider's stage, which fills the screen and ends by itself.
  if (!hidden && GM::Instance()->gameState == GameState::Zoo && ui->hatRoot &&
      ui->hatRoot->activeInHierarchy())
    return;
  ui->uiAnim->SetBool(UIController::animBoolZooHideUI, hidden);
}

void Hud::PutAwayNews() {
  if (const auto& zoo = ZooAirshipUpgradeManager::Instance()->uiZoo)
    zoo->upgradeBar->SetActive(false);
}

}  // namespace game
