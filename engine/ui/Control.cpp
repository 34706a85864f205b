/*
 * Turns touches into a press between 0 and 1 and shows it as tint, scale and offset. The pointer
 * handlers only set flags; OnUpdate moves the press towards them, and Show applies it relative to
 * a remembered rest pose.
 */
#include "engine/ui/Control.h"

#include "engine/core/Clock.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/CanvasGroup.h"

namespace engine {

FIELDS(Control, interactable, transition, targetGraphic, face)
HANDLERS(Control, SetInteractable)

bool Control::IsInteractable() const {
  return interactable && enabled() && CanvasGroup::Allows(object());
}

void Control::OnEnable() {
  UiPart::OnEnable();
  if (!targetGraphic) targetGraphic = Get<Graphic>();
  shown_ = Color::Clear();  // whatever it was, it is set anew
  OnUpdate();
}
void Control::OnDisable() {
  UiPart::OnDisable();
  pressed_ = false;
  // Puts the face back at rest at once, as no update may follow to finish the movement.
  if (!moved_) return;
  Show(0);
  if (interactable && targetGraphic) targetGraphic->tint = Color::White();
}

void Control::OnPointerDown(PointerEvent&) {
  pressed_ = beganOnIt_ = IsInteractable() && Clock::unscaledTime() >= readAt_;
}
void Control::OnPointerUp(PointerEvent&) { pressed_ = false; }
void Control::SetAsksAnew() {
  constexpr double kReading = 0.5;  // seconds
  pressed_ = beganOnIt_ = false;
  readAt_ = Clock::unscaledTime() + kReading;
}

void Control::OnUpdate() {
  const bool reacts = IsInteractable();
  // A press is lost when the control is forbidden meanwhile, and does not return by itself.
  if (!reacts) pressed_ = false;
  const float goal = pressed_ ? 1.0f : 0.0f;
  if (press_ != goal) {
    if (!pressed_ && transition.bounce > 0)
      Show(Spring());
    else
      Show(transition.seconds > 0
               ? MoveTowards(press_, goal, Clock::unscaledDt() / transition.seconds)
               : goal);
  }
  if (pressed_) {
    // Follows the press, so a short tap springs back from as far as it got.
    letGoAt_ = press_;
    sprung_ = 0;
  }
  // Only what is switched off itself looks so: a screen that slides away keeps its colours.
  const Color wanted =
      interactable ? engine::Lerp(Color::White(), transition.pressed, press_) : transition.disabled;
  if (wanted != shown_) {
    shown_ = wanted;
    if (targetGraphic) targetGraphic->tint = wanted;
  }
  if (const bool grey = !interactable && transition.greys; grey != greyed_) Grey(grey);
}

float Control::Spring() {
  constexpr float kSeconds = 0.26f;
  sprung_ += Clock::unscaledDt();
  const float left = 1 - sprung_ / kSeconds;
  // Exactly 0, the goal, which ends the spring in OnUpdate.
  if (left <= 0) return 0;
  // After 0.104 s of a full press the cosine is -1 and left is 0.6, so it swings to -0.36 times
  // the bounce.
  const float swing = std::cos((1 - left) * 2.5f * kPi) * left * left * letGoAt_;
  return swing < 0 ? swing * transition.bounce : swing;
}

void Control::Grey(bool grey) {
  greyed_ = grey;
  for (Graphic* g : object()->GetAllInChildren<Graphic>(true)) g->greyed = grey;
}

void Control::Show(float press) {
  RectTransform* moved = face ? face.get() : object()->rect();
  if (!moved) return;
  // Remembered at each press, as layouts and animations place it meanwhile.
  if (!moved_) {
    restScale_ = moved->localScale();
    restPosition_ = moved->anchoredPosition();
  }
  press_ = press;
  // Stays set until the press is 0, so a new press during the spring does not take a displaced
  // pose for the rest.
  moved_ = press != 0;
  if (transition.scale != 1)
    moved->SetLocalScale(restScale_ * LerpFree(1, transition.scale, press));
  if (face && transition.offset != Vec2(0))
    moved->SetAnchoredPosition(restPosition_ + transition.offset * press);
}

}  // namespace engine
