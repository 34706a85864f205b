#pragma once
#include <vector>

#include "engine/draw/Camera.h"
#include "game/core/Singleton.h"

namespace game {

// Switches the cameras of a test scene, and what the main one sees.
class DebugController : public Singleton<DebugController> {
  COMPONENT(DebugController, Singleton<DebugController>)
 public:
  void ToggleCamera(int i);
  void SwitchMainCameraMask();  // between its own layers and those that are tested

 protected:
  void OnStart() override;

 private:
  std::vector<Ref<Camera>> cameras;
  LayerMask testLayerMask;
  uint32_t defaultMainCullingMask = 0;
};

}  // namespace game
