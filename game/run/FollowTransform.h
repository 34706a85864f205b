#pragma once
#include "engine/scene/Component.h"
#include "game/Game.h"

namespace game {

// Eases its object after another one, or after the camera, each axis at its own pace.
class FollowTransform : public Component {
  COMPONENT(FollowTransform, Component)
 protected:
  void OnEnable() override { OnLateUpdate(); }  // what begins with it begins in its place
  void OnLateUpdate() override;

 private:
  Ref<Transform> target;
  Vec3 offset{0};
  Vec3 lerpSpeed{0};  // the share of the way that it goes in a frame
};

}  // namespace game
