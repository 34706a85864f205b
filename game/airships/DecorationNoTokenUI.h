#pragma once
#include "engine/scene/SceneObject.h"
#include "game/Game.h"

namespace game {

// Says that there are too few of an event's tokens, and leads to more.
class DecorationNoTokenUI : public Component {
  COMPONENT(DecorationNoTokenUI, Component)
 public:
  void Show() { object()->SetActive(true); }
  void Hide() { object()->SetActive(false); }
  void OnBackClick() { Hide(); }
  void OnExchangeClick();
};

}  // namespace game
