#pragma once
#include "engine/scene/SceneObject.h"
#include "engine/ui/Text.h"
#include "game/Game.h"

namespace game {

// Says that there are too few of an event's tokens, and leads to more.
class DecorationNoTokenUI : public Component {
  COMPONENT(DecorationNoTokenUI, Component)
 public:
  void Show();
  void Hide() { object()->SetActive(false); }
  void OnBackClick() { Hide(); }
  void OnExchangeClick();

 private:
  Needed<Text> hint;  // where there are more
};

}  // namespace game
