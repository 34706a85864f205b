#pragma once
#include "engine/scene/SceneObject.h"
#include "game/Game.h"

namespace game {

// A question with one or two buttons, in the Chinese editions.
class KaltoDialogUI : public Component {
  COMPONENT(KaltoDialogUI, Component)
 public:
  static bool OnBack(bool isMustHide);  // true: one was open
};

}  // namespace game
