#pragma once
#include "engine/ui/Image.h"
#include "game/Game.h"
#include "game/run/Area.h"

namespace game {

class WorldMeta;

// Stands for a page of the area selection; pale while its area is locked.
class npsUIAreaSelectionDot : public Component {
  COMPONENT(npsUIAreaSelectionDot, Component)
 public:
  void Initialise(const WorldMeta* world);
  void Refresh(const WorldMeta* active);  // the page in view

 private:
  Needed<Image> dot;
  Area area = Area::None;
};

}  // namespace game
