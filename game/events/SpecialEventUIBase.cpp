#include "game/events/SpecialEventUIBase.h"

#include "engine/ui/Image.h"
#include "game/events/SpecialEventBase.h"
#include "game/events/SpecialEventManager.h"

namespace game {

FIELDS(SpecialEventUIBase, tokenCostIconUI)

void SpecialEventUIBase::Initialise() {
  const auto& event = SpecialEventManager::Instance()->activeEvent;
  if (event && tokenCostIconUI) tokenCostIconUI->SetSprite(event->tokensCollectedIcon.Get());
}

}  // namespace game
