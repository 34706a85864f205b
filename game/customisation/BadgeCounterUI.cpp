#include "game/customisation/BadgeCounterUI.h"

#include "engine/scene/SceneObject.h"
#include "game/customisation/BadgeManager.h"

namespace game {

FIELDS(BadgeCounterUI)

void BadgeCounterUI::OnEnable() {
  if (BadgeManager::Instance()->IsEnable())
    Base::OnEnable();
  else
    object()->SetActive(false);
}
int64_t BadgeCounterUI::Amount() const { return BadgeManager::Instance()->BadgeCount(); }

}  // namespace game
