#pragma once
#include "engine/scene/Component.h"
#include "game/events/EventType.h"

namespace game {

// On scenery of the airship that is there during one event only; None: while there is no event.
class SpecialEventToggle : public Component {
  COMPONENT(SpecialEventToggle, Component)
 public:
  void RefreshState();

 protected:
  void OnCreate() override { RefreshState(); }

 private:
  EventType eventType = EventType::None;
};

}  // namespace game
