#include "game/events/SpecialEventToggle.h"

#include "engine/scene/SceneObject.h"
#include "game/events/SpecialEventBase.h"
#include "game/events/SpecialEventManager.h"

namespace game {

FIELDS(SpecialEventToggle, eventType)

void SpecialEventToggle::RefreshState() {
  const auto& event = SpecialEventManager::Instance()->activeEvent;
  object()->SetActive(event ? event->eventType == eventType && event->IsEventUnlocked()
                            : eventType == EventType::None);
}

}  // namespace game
