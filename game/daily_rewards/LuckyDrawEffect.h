#pragma once
#include "engine/scene/SceneObject.h"
#include "game/core/Ease.h"

namespace game {

// What moves around the wheel: it spins, the pointer flutters over the pegs, the lights blink, and
// the screen flies away to its button.
class LuckyDrawEffect : public Component {
  COMPONENT(LuckyDrawEffect, Component)
 public:
  // Turns the wheel to that angle, and lets what lies there pulse.
  Routine rotating(Ref<Transform> target, int toAngle, Ref<Transform> image);
  Routine SwingPointer();
  Routine HideWithAni(Vec3 target);
  bool IsHiding = false;

 protected:
  void OnEnable() override;
  void OnDisable() override;

 private:
  Routine BackgroundLightAni(float flashTime);
  Routine ImagePingPongAni(Ref<Transform> image);

  Needed<SceneObject> backgroundLightOpen, backgroundLightClose;
  Needed<Transform> pointer;
  Needed<SceneObject> backGround, downPanel;  // stay behind when it flies
  float lightFlashTime = 0.5f;                // seconds, like the others
  float rotateTime = 2.5f, PingPongTime = 2, HideWithAniTime = 0.5f;
  float redundantAngle = 3600;  // that it turns besides
  float StartswingAngle = -7, swingAngle = -23;
  EaseType easeType = EaseType::CubeOut;
};

}  // namespace game
