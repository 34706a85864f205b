#include "game/progression/UIVisible_NPSActive.h"

#include "game/progression/npsManager.h"

namespace game {

FIELDS(UIVisible_NPSActive, requiredState)

bool UIVisible_NPSActive::ShouldBeVisible() {
  return npsManager::IsActive() == (requiredState == NPSRequiredState::REQUIRES_NPS_ENABLED);
}

}  // namespace game
