#pragma once
#include "engine/scene/Component.h"
#include "game/Game.h"

namespace game {

class GoodsPicture;

// Keeps the card of a window on the screen, in its middle together with the animal that looks over
// its edge.
class WindowCard : public Component {
  COMPONENT(WindowCard, Component)
 public:
  void FinishOpening();  // all stands where it will rest

 protected:
  void OnLateUpdate() override { Place(); }

 private:
  void Place();
  Ref<GoodsPicture> guest;
  float widest = 0;  // canvas units: as it was drawn
};

}  // namespace game
