#include "game/screens/AsideInZoo.h"

#include "engine/animation/Animator.h"
#include "game/screens/InputBlocker.h"
#include "game/screens/UIController.h"

namespace game {

FIELDS(AsideInZoo)

bool AsideInZoo::IsAside() const {
  const auto ui = UIController::Instance();
  return ui && ui->uiAnim &&
         (ui->uiAnim->GetBool(UIController::animTriggerZooAnimalSelected) ||
          ui->uiAnim->GetBool(UIController::animBoolZooHideUI) || InputBlocker::IsGuiding());
}

}  // namespace game
