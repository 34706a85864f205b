#pragma once
#include "engine/scene/Component.h"
#include "game/Game.h"

namespace game {

// Lies below the zoo's screen and hands the airship the touches that meet no button.
class ZooTouches : public Component {
  COMPONENT(ZooTouches, Component)
 protected:
  void OnPointerDown(PointerEvent& touch) override;
  void OnPointerUp(PointerEvent& touch) override;
  void OnPointerClick(PointerEvent& touch) override;
  void OnDrag(PointerEvent& touch) override;
  void OnEndDrag(PointerEvent& touch) override;
};

}  // namespace game
