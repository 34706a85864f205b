#pragma once
#include "game/course/Hazard.h"

namespace game {

NAMED_ENUM(FallState, waiting, falling, crashing, crashed)

// Something that comes down from the sky and smashes what stands there.
class FallingHazard : public Hazard {
  COMPONENT(FallingHazard, Hazard)
 protected:
  void OnEnable() override;
  void OnUpdate() override;

  virtual void BeginFall() {}
  virtual void Fall() {}  // each frame
  virtual void Whoosh() = 0;
  virtual void Land();
  virtual void SmashLanding();

  FallState state = FallState::waiting;
  Ref<SceneObject> missile;
  float initialHeight = 120, fallHeight = 0;  // metres along its way
  float fallTime = 0, fallSpeed = 0;          // seconds, metres a second
  Vec3 fallVector{0, -1, 0};
  float whooshHeight = 0;
  bool whooshHasPlayed = false;

 private:
  void PlaceMissile();
};

}  // namespace game
