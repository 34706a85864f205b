#pragma once
#include "engine/scene/Component.h"
#include "engine/scene/SceneObject.h"
#include "game/events/EventType.h"

namespace game {

// A seasonal event.
class SpecialEventBase : public Component {
  COMPONENT(SpecialEventBase, Component)
 public:
  Ref<SceneObject> menuUI;  // its window in the zoo
  EventType eventType = EventType::None;
  Ref<SceneObject> flagReplacement;  // stands in for the flags beside the course

  void EarnTokens(int count);
  virtual bool IsEventUnlocked() const;  // for this player
};

}  // namespace game
