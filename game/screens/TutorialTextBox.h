#pragma once
#include <string>

#include "engine/scene/Component.h"
#include "game/Game.h"

namespace game {

// The speech box of all guided moments.
class TutorialTextBox : public Component {
  COMPONENT(TutorialTextBox, Component)
 public:
  void ShowTextBox(const std::string& key, bool showBacking);
  // When it shows that key, or whatever it shows for "all".
  void HideTextBox(const std::string& key, const std::string& nextTextBoxToOpen);
};

}  // namespace game
