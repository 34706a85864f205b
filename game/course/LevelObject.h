#pragma once
#include "engine/scene/Routine.h"
#include "game/course/ZoneSpecificColorObject.h"

namespace game {

// Scenery that finds out for itself in which zone it stands.
class LevelObject : public ZoneSpecificColorObject {
  COMPONENT(LevelObject, ZoneSpecificColorObject)
 protected:
  void OnEnable() override { StartRoutine(TakeColours()); }

 private:
  Routine TakeColours();
};

}  // namespace game
