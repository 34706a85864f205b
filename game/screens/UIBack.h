#pragma once
#include "engine/scene/Component.h"
#include "game/Game.h"

namespace game {

// On a panel of the zoo that the back key closes.
class UIBack : public Component {
  COMPONENT(UIBack, Component)
 public:
  void Hide() { _hideUIEvent.Invoke(); }
  Callbacks& hideUIEvent() { return _hideUIEvent; }

 protected:
  void OnEnable() override;
  void OnDisable() override;

 private:
  Callbacks _hideUIEvent;  // closes the panel
};

}  // namespace game
