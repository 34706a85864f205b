#pragma once
#include "engine/scene/RectTransform.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Image.h"
#include "game/Game.h"

namespace game {

// Leaves one thing that can be pressed, while the player is shown what to do: a control, which is
// lifted above this overlay, or a place in the zoo, round which the overlay leaves a window.
// A LessonLight on a panel keeps bright what the lesson is about.
class InputBlocker : public Component {
  COMPONENT(InputBlocker, Component)
 public:
  void BlockInputExcept(Transform* target, Vec3 offset, bool showTutorialFinger);
  void BlockInputExcept(RectTransform* target, bool showTutorialFinger);
  void BlockInput();  // leaves nothing, for a moment
  void ReOpenInput();
  // The screen of the control that it leaves open has been closed: nobody can follow that guide.
  bool IsForgotten() const;
  bool IsCovered() const;   // another panel has opened between that screen and the guide
  static bool IsGuiding();  // nothing but what a guide points at can be pressed

  void ShowTutorialFinger(Vec2 position, Vec2 size = Vec2(0));
  void HideTutorialFinger();

  Ref<RectTransform> alwaysPressable;  // drawn above the overlay; lifted controls stand here

 protected:
  void OnEnable() override { lockedFor_ = 0; }
  void OnUpdate() override;

 private:
  bool IsRingOpen() const;
  bool CanPressTarget() const;
  void ReturnLiftedControl();
  void HoldPlaceOf(const RectTransform& control);
  void LightUp(const RectTransform& area);
  Routine TutorialFingerBounceCoroutine(Vec3 targetPosition, Vec3 away);

  Ref<RectTransform> canvasRect;
  Needed<RectTransform> leftBlocker, rightBlocker, topBlocker, botBlocker;
  Needed<RectTransform> animalRing, lessonLight;
  Ref<RectTransform> tutorialFinger;
  Color blockerColor;
  Ref<RectTransform> lastTarget;
  Ref<Transform> lastTargetsParent;
  Vec2 placeBefore_{0};  // there
  Vec3 scaleBefore_{1};
  Ref<SceneObject> heldPlace_;  // where it stood in a row: the others do not close the gap
  Routine tutorialFingerBounceCoroutine;
  float lockedFor_ = 0;  // seconds since there was something to press
};

}  // namespace game
