#pragma once
#include "engine/draw/Material.h"
#include "game/core/Singleton.h"

namespace game {

// The cameras of a run, and the ground that goes with them.
class CameraController : public Singleton<CameraController> {
  COMPONENT(CameraController, Singleton<CameraController>)
 public:
  void SwitchOnGroundPlane(bool on);  // off where a zone brings its own ground
  void SwitchBackgroundMaterial(const MaterialRef& material);  // of that plane

 private:
  Ref<SceneObject> groundPlane;
};

}  // namespace game
