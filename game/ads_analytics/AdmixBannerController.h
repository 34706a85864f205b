#pragma once
#include "engine/scene/Component.h"
#include "game/Game.h"

namespace game {

// Stands on the banner in the zoo; the advertising service calls it by the names of its operations.
class AdmixBannerController : public Component {
  COMPONENT(AdmixBannerController, Component)
 public:
  void OnPlacementLoadSuccess();
  void OnPlacementLoadFail();
  void OnGazeStartLite();
  void OnGazeEndLite();
  void OnClickLite();
};

}  // namespace game
