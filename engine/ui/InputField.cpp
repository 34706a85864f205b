#include "engine/ui/InputField.h"

#include "engine/app/Input.h"
#include "engine/core/Clock.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Canvas.h"

namespace engine {

FIELDS(InputField, text, label, placeholder, onValueChanged, onEndEdit)
HANDLERS(InputField, SetText, Begin, End)

namespace {
Ref<InputField> current;

bool StartsCharacter(char c) { return (static_cast<unsigned char>(c) & 0xc0) != 0x80; }
}  // namespace

bool InputField::focused() const { return current.get() == this; }

void InputField::Type(const std::string& utf8) {
  if (current) current->SetText(current->text + utf8);
}

void InputField::SetText(const std::string& t) {
  std::string now = t;
  std::erase_if(now, [](char c) { return static_cast<unsigned char>(c) < ' '; });
  if (now == text) return;
  text = now;
  Show();
  onValueChanged.Invoke(text);
}

void InputField::Begin() {
  if (!IsInteractable() || focused()) return;
  if (current) current->End();
  current = this;
  Show();
}
void InputField::End() {
  if (!focused()) return;
  current = nullptr;
  Show();
  onEndEdit.Invoke(text);
}

void InputField::OnEnable() {
  Control::OnEnable();
  Show();
}
void InputField::OnDisable() {
  Control::OnDisable();
  if (focused()) current = nullptr;
}
void InputField::OnPointerClick(PointerEvent&) { Begin(); }

void InputField::OnUpdate() {
  Control::OnUpdate();
  if (focused()) {
    if (Input::KeyDown("Backspace") && !text.empty()) {
      size_t end = text.size() - 1;
      while (end > 0 && !StartsCharacter(text[end])) --end;
      SetText(text.substr(0, end));
    }
    bool left = Input::KeyDown("Return") || Input::KeyDown("Escape");
    for (const Touch& t : Input::touches())
      if (t.phase == TouchPhase::Began && object()->rect() &&
          !Canvas::ScreenRect(*object()->rect()).Contains(t.position))
        left = true;
    if (left) End();
  }
  const bool caret = focused() && std::fmod(Clock::unscaledTime(), 1.0) < 0.5;
  if (caret != caret_ || shown_ != text) {
    caret_ = caret;
    Show();
  }
}

void InputField::Show() {
  shown_ = text;
  if (label) label->SetText(text + (caret_ && focused() ? "|" : ""));
  if (placeholder) placeholder->object()->SetActive(text.empty() && !focused());
}

}  // namespace engine
