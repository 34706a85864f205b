#pragma once
#include "game/core/Singleton.h"
#include "game/events/SpecialEventBase.h"
#include "game/events/SpecialEventPersistentContent.h"

namespace game {

// The seasonal event that is on, if any.
class SpecialEventManager : public Singleton<SpecialEventManager> {
  COMPONENT(SpecialEventManager, Singleton<SpecialEventManager>)
 public:
  Ref<SpecialEventBase> activeEvent;
  SpecialEventPersistentContent persistentContent;

  EventType GetCurrentEventType() const {
    return activeEvent ? activeEvent->eventType : EventType::None;
  }
  template <class T>
  T* GetTypedActiveEvent() const {  // null when another one is on, or none
    return dynamic_cast<T*>(activeEvent.get());
  }
  template <class T>
  bool IsActiveEvent() const {
    return GetTypedActiveEvent<T>() != nullptr;
  }
  void CheckStartGameUIToShow();  // an event may greet the player when the game has started
};

}  // namespace game
