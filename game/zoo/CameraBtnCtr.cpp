#include "game/zoo/CameraBtnCtr.h"

#include "engine/scene/SceneObject.h"
#include "game/ads_analytics/Report.h"
#include "game/run/CameraController.h"

namespace game {

FIELDS(CameraBtnCtr)
HANDLERS(CameraBtnCtr, Click)

void CameraBtnCtr::Show() { object()->SetActive(true); }
void CameraBtnCtr::Hide() { object()->SetActive(false); }

void CameraBtnCtr::Click() {
  CameraController::Instance()->InitCameraPos();
  Report("photoViewLeft");
}

}  // namespace game
