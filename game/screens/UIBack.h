#pragma once
#include "engine/scene/Component.h"
#include "game/Game.h"

namespace game {

// On a panel that the back key closes. Its own buttons may do the same: "click": "UIBack.Hide".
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
