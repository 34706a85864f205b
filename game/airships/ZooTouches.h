#pragma once
#include "engine/scene/Component.h"
#include "game/Game.h"

namespace game {

// On what lies large over the zoo: a drag there moves the zoo, and taps nothing.
class ZooDrags : public Component {
  COMPONENT(ZooDrags, Component)
 protected:
  void OnDrag(PointerEvent& touch) override;
  void OnEndDrag(PointerEvent& touch) override;
};

// Lies below the zoo's screen and hands the airship the touches that meet no button.
class ZooTouches : public ZooDrags {
  COMPONENT(ZooTouches, ZooDrags)
 protected:
  void OnDisable() override;
  void OnPointerDown(PointerEvent& touch) override;
  void OnPointerUp(PointerEvent& touch) override;
  void OnPointerClick(PointerEvent& touch) override;
};

}  // namespace game
