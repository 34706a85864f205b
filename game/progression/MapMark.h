#pragma once
#include <vector>

#include "engine/ui/CanvasGroup.h"
#include "engine/ui/ScrollRect.h"
#include "game/Game.h"

namespace game {

class MapIsland;

// A button or lock beside an island of the map. It is only there while its own island is in view:
// those of the neighbours would look out from behind the bars.
class MapMark : public Component {
  COMPONENT(MapMark, Component)

 private:
  void OnStart() override;  // locks are put in their place once they are made
  void OnLateUpdate() override;

  Ref<CanvasGroup> group_;
  Ref<ScrollRect> map_;
  size_t island_ = 0, islands_ = 0;  // its own, counted from below, of how many
};

}  // namespace game
