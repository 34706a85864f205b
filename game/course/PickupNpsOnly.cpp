#include "game/course/PickupNpsOnly.h"

#include "game/progression/npsManager.h"

namespace game {

FIELDS(PickupNpsOnly)

void PickupNpsOnly::OnEnable() {
  Base::OnEnable();
  if (!npsManager::IsActive()) object()->SetActive(false);
}

}  // namespace game
