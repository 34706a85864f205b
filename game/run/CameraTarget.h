#pragma once
#include "engine/core/Curve.h"
#include "engine/scene/Transform.h"
#include "game/core/Ease.h"
#include "game/core/Singleton.h"

namespace game {

// leadPlayer: ahead of the rider; selfie, customize: at the rider; zoo: at the airship's camera
// point; transitioning: on its way; reviving: where the rider comes back.
NAMED_ENUM(CameraTargetState, leadPlayer, selfie, zoo, transitioning, customize, reviving)

// The point that the cameras follow.
class CameraTarget : public Singleton<CameraTarget> {
  COMPONENT(CameraTarget, Singleton<CameraTarget>)
 public:
  static constexpr int kOrder = 10;  // after the rider, before the cameras

  Vec3 GetPosition(CameraTargetState forState);
  void SnapToState(CameraTargetState newState);  // the cameras with it
  void SnapCameraToTarget();
  void TransitionToState(CameraTargetState newState);
  // Run it on the target. The state stays `transitioning` until somebody sets another.
  Routine TransitionToPosition(Vec3 position, float duration, EaseType ease);
  Routine CameraFireTransition();  // along the airship while the rider is fired
  void CameraAdjustLead();         // from far ahead at the start of a run
  void SetLeadOffset(float offset) { leadOffset = offset; }
  void Crashed();  // stays where it is
  void ResetPathMiddleTarget();

  CameraTargetState state = CameraTargetState::zoo;
  float transitionToFrontFireDelay = 0;  // seconds of the cannon shot

 protected:
  void OnCreate() override;
  void OnLateUpdate() override;

 private:
  Vec3 LeadPosition();
  Vec3 WorldOffset() const;
  bool ChasesBoss() const;
  Routine Transition(CameraTargetState newState);
  Routine AdjustLead();

  Ref<Transform> playerTransform;
  float lead = 0;  // metres ahead of the rider
  float leadOffset = 0, leadOffsetStart = 0, leadTransitionDuration = 0;
  Curve leadOffsetTransition;                                     // from 1 to 0
  float zooToGameTransitionDuration = 0, transitionDuration = 0;  // seconds
  EaseType transitionEasing = EaseType::Linear;
  float transitionToFrontDuration = 0;
  EaseType transitionToFrontEasing = EaseType::Linear;
  Vec3 crashPosition{0};
  Vec3 jurassicWorldOffset{0}, insectWorldOffset{0};
  float pathMiddleLerpRate = 8;  // a second
  float pathMiddleTarget = 0, prevFrameXPos = 0;
  Vec3 _v{0};  // the last place at the rider
  Routine adjustingLead_;
};

}  // namespace game
