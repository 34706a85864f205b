#include "game/screens/LogoController.h"

#include "engine/scene/World.h"
#include "game/core/KaltoLocalization.h"
#include "game/zoo/ZooManager.h"

namespace game {

FIELDS(LogoController, isHide)

void LogoController::OnCreate() {
  const bool alwaysShown = KaltoLocalization::IsHWChannel() && !isHide;
  if (!alwaysShown && ZooManager::Instance()->AnimalCountTotal() > 1) World::Destroy(object());
}

}  // namespace game
