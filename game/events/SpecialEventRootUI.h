#pragma once
#include "engine/scene/Component.h"
#include "game/Game.h"

namespace game {

class SpecialEventUIBase;

// All screens of an event; its template names one with this on it.
class SpecialEventRootUI : public Component {
  COMPONENT(SpecialEventRootUI, Component)
 public:
  void HideMenuUI();  // by the window's cross
  void Activate();    // into the event's own world

  Ref<SpecialEventUIBase> menuUI, gameUI;
};

}  // namespace game
