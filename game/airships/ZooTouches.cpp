#include "game/airships/ZooTouches.h"

#include "engine/ui/PointerEvent.h"
#include "game/airships/ZooAirshipManager.h"

namespace game {

FIELDS(ZooTouches)

void ZooTouches::OnPointerDown(PointerEvent& touch) {
  ZooAirshipManager::Instance()->UIResponse_OnTouchDown(touch);
}
void ZooTouches::OnPointerUp(PointerEvent& touch) {
  ZooAirshipManager::Instance()->UIResponse_OnTouchUp(touch);
}
void ZooTouches::OnPointerClick(PointerEvent& touch) {
  ZooAirshipManager::Instance()->UIResponse_WorldClick(touch);
}
void ZooTouches::OnDrag(PointerEvent& touch) {
  ZooAirshipManager::Instance()->UIResponse_OnDrag(touch);
}
void ZooTouches::OnEndDrag(PointerEvent& touch) {
  ZooAirshipManager::Instance()->UIResponse_OnEndDrag(touch);
}

}  // namespace game
