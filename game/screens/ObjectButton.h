#pragma once
#include "engine/core/Callbacks.h"
#include "engine/scene/Component.h"
#include "game/Game.h"

namespace game {

// A thing in the world that can be tapped.
class ObjectButton : public Component {
  COMPONENT(ObjectButton, Component)
 public:
  Callbacks onClicked;
  void InvokeOnClicked() { onClicked.Invoke(); }
};

}  // namespace game
