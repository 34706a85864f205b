#include "game/screens/CoversWorld.h"

namespace game {

FIELDS(CoversWorld)

void CoversWorld::OnEnable() {
  if (covers++ > 0) return;
  camera = Camera::Main();
  if (camera) seen = std::exchange(camera->cullingMask, 0);
}
void CoversWorld::OnDisable() {
  if (--covers == 0 && camera) camera->cullingMask = seen;
}

}  // namespace game
