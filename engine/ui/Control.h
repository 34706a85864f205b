#pragma once
#include "engine/scene/RectTransform.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/PointerEvent.h"

namespace engine {

// How a control answers to the finger.
struct Transition {
  Color pressed{0.88f, 0.88f, 0.88f, 1};
  Color disabled{0.85f, 0.85f, 0.85f, 1};
  bool greys = true;  // switched off, all of the control loses its colours
  float scale = 1;    // of the face while it is pressed
  Vec2 offset{0};     // the face moves there while it is pressed
  float seconds = 0.07f;
  float bounce = 0;  // let go, it swings past its rest: 1 by a third of the way
};
RECORD(Transition, pressed, disabled, greys, scale, offset, seconds, bounce)

// Base of everything that a finger operates.
class Control : public UiPart {
  COMPONENT(Control, UiPart)
 public:
  bool interactable = true;
  Transition transition;
  Ref<Graphic> targetGraphic;  // takes the colours; none: the one on this object
  Ref<RectTransform> face;     // moves when pressed; none: this object, which only takes the scale

  bool IsInteractable() const;  // no group above forbids it either
  void SetInteractable(bool on) { interactable = on; }
  bool pressed() const { return pressed_; }
  bool beganOnIt() const { return beganOnIt_; }  // the touch began while it reacted
  // It asks for something else now, another price for one. A finger on it meant the former, and so
  // does one that comes before anybody can have read the new one.
  void SetAsksAnew();

 protected:
  void OnEnable() override;
  void OnDisable() override;
  void OnUpdate() override;
  void OnPointerDown(PointerEvent& event) override;
  void OnPointerUp(PointerEvent& event) override;

 private:
  float Spring();
  void Show(float press);
  void Grey(bool grey);
  bool pressed_ = false, beganOnIt_ = false, greyed_ = false;
  double readAt_ = 0;               // when somebody can have read what it asks for
  float press_ = 0;                 // 0 rests, 1 is wholly pressed
  float letGoAt_ = 0, sprung_ = 0;  // the press it springs back from, and for how many seconds
  bool moved_ = false;
  Color shown_;
  Vec3 restScale_{1};
  Vec2 restPosition_{0};
};

}  // namespace engine
