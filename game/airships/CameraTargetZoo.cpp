#include "game/airships/CameraTargetZoo.h"

#include "engine/core/Log.h"

namespace game {

FIELDS(CameraTargetZoo, focus)

void CameraTargetZoo::ResetCameraToDefaultPos() {
  NotBuilt("CameraTargetZoo::ResetCameraToDefaultPos");
}
void CameraTargetZoo::EnterZoo(ZooEnclosureSection*, bool, bool, bool, bool) {
  NotBuilt("CameraTargetZoo::EnterZoo");
}

}  // namespace game
