#include "game/course/LevelObject.h"

#include "engine/scene/Transform.h"
#include "game/course/LevelSpawner.h"

namespace game {

FIELDS(LevelObject)

Routine LevelObject::TakeColours() {
  co_await EndOfFrame();  // by then it stands where it belongs
  if (const ZoneDef* zone = LevelSpawner::Instance()->GetZoneDefAtDepth(transform()->position().z))
    SetColoursFromZone(*zone);
}

}  // namespace game
