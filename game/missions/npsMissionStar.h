#pragma once
#include "engine/scene/SceneObject.h"
#include "engine/ui/Image.h"
#include "game/Game.h"
#include "game/run/Area.h"

namespace game {

// The star of a mission: its points tell how hard it is, its colours where it is played.
class npsMissionStar : public Component {
  COMPONENT(npsMissionStar, Component)
 public:
  void Setup(int difficulty, Area area);
  void SetupBoss();
  Routine Popin();
  Routine PressInOut();

  int difficulty = 0;
  Area area = Area::None;

 private:
  Ref<Image> StarBack;  // on the star's own object: it grows with it
  Ref<Image> StarColour, StarFront;
};

}  // namespace game
