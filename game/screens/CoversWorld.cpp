/*
 * Counts the enabled covers: the first stops the main camera from drawing, and the last to go
 * restores its former settings.
 */
#include "game/screens/CoversWorld.h"

#include <utility>

namespace game {

FIELDS(CoversWorld)

void CoversWorld::OnEnable() {
  if (covers++ > 0) return;
  camera = Camera::Main();
  if (!camera) return;
  seen = std::exchange(camera->cullingMask, 0);
  clear = std::exchange(camera->clear, ClearKind::Nothing);
}
void CoversWorld::OnDisable() {
  if (--covers > 0 || !camera) return;
  camera->cullingMask = seen;
  camera->clear = clear;
}

}  // namespace game
