#pragma once
#include "engine/animation/Animator.h"
#include "game/animals/AnimalFollower.h"

namespace game {

class EffectsEvent;

// Goes its own way, with a last movement and an effect, when the rider lands on its animal.
class DecorativeFollower : public AnimalFollower {
  COMPONENT(DecorativeFollower, AnimalFollower)
 public:
  void AnimalLandedOn() override;
  virtual Routine BumpOff();

  float leaveTime = 0;  // seconds
  std::string animationLeaveTrigger, animationResetTrigger;
  Ref<Animator> anim;
  Ref<EffectsEvent> leaveEffect;  // its own place is the distance from the follower

 protected:
  void OnUpdate() override;

 private:
  void Play(const std::string& trigger, const char* name);
  Routine leaving_;
};

}  // namespace game
