#include "game/airships/ZooTouches.h"

#include "engine/ui/PointerEvent.h"
#include "game/airships/CameraTargetZoo.h"
#include "game/airships/ZooAirshipManager.h"

namespace game {

FIELDS(ZooDrags)
FIELDS(ZooTouches)

void ZooDrags::OnDrag(PointerEvent& touch) {
  ZooAirshipManager::Instance()->UIResponse_OnDrag(touch);
}
void ZooDrags::OnEndDrag(PointerEvent& touch) {
  ZooAirshipManager::Instance()->UIResponse_OnTouchUp(touch);  // the press was not the zoo's
  ZooAirshipManager::Instance()->UIResponse_OnEndDrag(touch);
}

// Another screen has opened over a finger: its end will not be heard here.
void ZooTouches::OnDisable() {
  PointerEvent end;
  if (CameraTargetZoo::InstanceExists()) CameraTargetZoo::Instance()->OnTouchUp(end);
}
void ZooTouches::OnPointerDown(PointerEvent& touch) {
  ZooAirshipManager::Instance()->UIResponse_OnTouchDown(touch);
}
void ZooTouches::OnPointerUp(PointerEvent& touch) {
  ZooAirshipManager::Instance()->UIResponse_OnTouchUp(touch);
}
void ZooTouches::OnPointerClick(PointerEvent& touch) {
  ZooAirshipManager::Instance()->UIResponse_WorldClick(touch);
}

}  // namespace game
