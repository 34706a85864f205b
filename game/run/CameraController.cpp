#include "game/run/CameraController.h"

#include "engine/draw/Renderer.h"
#include "engine/scene/SceneObject.h"

namespace game {

FIELDS(CameraController, groundPlane)

void CameraController::SwitchOnGroundPlane(bool on) {
  if (groundPlane) groundPlane->SetActive(on);
}

void CameraController::SwitchBackgroundMaterial(const MaterialRef& material) {
  if (auto* r = groundPlane ? groundPlane->Get<Renderer>() : nullptr)
    r->SetSharedMaterials({material});
}

}  // namespace game
