#pragma once
#include <optional>

#include "engine/core/Math.h"
#include "engine/scene/SceneObject.h"
#include "game/Game.h"
#include "game/customisation/RiderBefore.h"

namespace engine {
class RawImage;
}

namespace game {

// Shows a hat on the rider in a picture of any screen, and puts the old one back on.
class HatModelRefresh : public Component {
  COMPONENT(HatModelRefresh, Component)
 public:
  void RefreshHat(int hatIndex);  // below 0: the rider goes

 protected:
  void OnDisable() override;

 private:
  Needed<RawImage> picture;
  Vec3 playerPos{0};           // m: the rider's place on the stage
  Needed<SceneObject> camera;  // template of the one that looks at it
  Ref<SceneObject> shownBy_;
  std::optional<RiderBefore> before_;
};

}  // namespace game
