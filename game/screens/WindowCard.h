#pragma once
#include "engine/scene/Component.h"
#include "game/Game.h"

namespace game {

class GoodsPicture;

// On the card of a window: keeps it in the middle of the screen together with who looks over its
// edge.
class WindowCard : public Component {
  COMPONENT(WindowCard, Component)
 protected:
  void OnLateUpdate() override;

 private:
  Ref<GoodsPicture> guest;
};

}  // namespace game
