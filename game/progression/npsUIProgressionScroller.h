#pragma once
#include "engine/scene/Component.h"
#include "game/Game.h"

namespace game {

class npsUIProgression;

// Tells the progression screen when a finger moves its list.
class npsUIProgressionScroller : public Component {
  COMPONENT(npsUIProgressionScroller, Component)
 protected:
  void OnBeginDrag(PointerEvent& touch) override;
  void OnEndDrag(PointerEvent& touch) override;

 private:
  Needed<npsUIProgression> uiProgression;
};

}  // namespace game
