#include "game/core/Helper2D.h"

#include <algorithm>

#include "engine/app/Screen.h"
#include "engine/core/Clock.h"
#include "engine/core/Localisation.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Renderer.h"
#include "engine/scene/SceneObject.h"
#include "game/core/Ease.h"
#include "game/screens/ButtonFlash.h"

namespace game {
namespace {

using Get = Vec3 (Transform::*)() const;
using Set = void (Transform::*)(Vec3);

void SetAxis(Transform* transform, Get get, Set set, int axis, float value) {
  Vec3 v = (transform->*get)();
  v[axis] = value;
  (transform->*set)(v);
}
void SetPosition(Transform* t, int axis, float value) {
  SetAxis(t, &Transform::position, &Transform::SetPosition, axis, value);
}
void SetLocalPosition(Transform* t, int axis, float value) {
  SetAxis(t, &Transform::localPosition, &Transform::SetLocalPosition, axis, value);
}
void SetEuler(Transform* t, int axis, float value) {
  SetAxis(t, &Transform::eulerAngles, &Transform::SetEulerAngles, axis, value);
}
void SetLocalEuler(Transform* t, int axis, float value) {
  SetAxis(t, &Transform::localEulerAngles, &Transform::SetLocalEulerAngles, axis, value);
}
void SetLocalScale(Transform* t, int axis, float value) {
  SetAxis(t, &Transform::localScale, &Transform::SetLocalScale, axis, value);
}

ButtonFlash* FlashOf(const Component* button) {
  return button ? button->Get<ButtonFlash>() : nullptr;
}

}  // namespace

void Helper2D::SetPosX(Transform* t, float value) { SetPosition(t, 0, value); }
void Helper2D::SetPosY(Transform* t, float value) { SetPosition(t, 1, value); }
void Helper2D::SetPosZ(Transform* t, float value) { SetPosition(t, 2, value); }
void Helper2D::SetLocalPosX(Transform* t, float value) { SetLocalPosition(t, 0, value); }
void Helper2D::SetLocalPosY(Transform* t, float value) { SetLocalPosition(t, 1, value); }
void Helper2D::SetLocalPosZ(Transform* t, float value) { SetLocalPosition(t, 2, value); }
void Helper2D::SetEulerX(Transform* t, float angle) { SetEuler(t, 0, angle); }
void Helper2D::SetEulerY(Transform* t, float angle) { SetEuler(t, 1, angle); }
void Helper2D::SetEulerZ(Transform* t, float angle) { SetEuler(t, 2, angle); }
void Helper2D::SetLocalEulerX(Transform* t, float angle) { SetLocalEuler(t, 0, angle); }
void Helper2D::SetLocalEulerY(Transform* t, float angle) { SetLocalEuler(t, 1, angle); }
void Helper2D::SetLocalEulerZ(Transform* t, float angle) { SetLocalEuler(t, 2, angle); }
void Helper2D::SetLocalScaleX(Transform* t, float value) { SetLocalScale(t, 0, value); }
void Helper2D::SetLocalScaleY(Transform* t, float value) { SetLocalScale(t, 1, value); }
void Helper2D::SetLocalScaleZ(Transform* t, float value) { SetLocalScale(t, 2, value); }
Vec3 Helper2D::GetPositionYZero(Transform* t) {
  const Vec3 p = t->position();
  return {p.x, 0, p.z};
}

float Helper2D::Map(float v, float a, float b, float x, float y) {
  return v == a ? x : (v - a) * (y - x) / (b - a) + x;
}
float Helper2D::Map01(float v, float a, float b, float x, float y) {
  return (Clamp(v, a, b) - a) * (y - x) / (b - a) + x;
}

Transform* Helper2D::FindInChildren(Transform* transform, const std::string& name,
                                    bool includeInactive) {
  SceneObject* found = transform->object()->FindStartingWith(name, includeInactive);
  return found ? found->transform() : nullptr;
}
std::vector<Transform*> Helper2D::FindAllInChildren(Transform* transform, const std::string& name) {
  std::vector<Transform*> found;
  for (Transform* t : transform->object()->GetAllInChildren<Transform>())
    if (t->name().starts_with(name)) found.push_back(t);
  return found;
}

Bounds Helper2D::OrthographicBounds(const Camera* camera) {
  const float half = camera->orthographicSize;
  const float aspect = static_cast<float>(Screen::width()) / static_cast<float>(Screen::height());
  return {camera->transform()->position(), {half * aspect, half, 0}};
}

std::string Helper2D::WithUnit(int number, const char* unit) {
  // In Arabic the unit stands left of its number, as these texts are drawn from right to left.
  return std::to_string(number) + Localisation::Term(unit) + " ";
}
std::string Helper2D::GetDHM(int totalSeconds) {
  const int t = std::max(totalSeconds, 0);
  return (t >= 86400 ? WithUnit(t / 86400, "TimeDay") : "") + WithUnit(t / 3600 % 24, "TimeHour") +
         WithUnit((t % 3600 + 59) / 60, "TimeMinute");
}
std::string Helper2D::GetHMS(int totalSeconds) {
  const int t = std::max(totalSeconds, 0);
  return WithUnit(t / 3600, "TimeHour") + WithUnit(t / 60 % 60, "TimeMinute") +
         WithUnit(t % 60, "TimeSecond");
}
std::string Helper2D::GetHM(int totalSeconds) {
  const int t = std::max(totalSeconds, 0);
  return WithUnit(t / 3600, "TimeHour") + WithUnit(t < 60 ? 1 : t / 60 % 60, "TimeMinute");
}
std::string Helper2D::GetHMSTruncated(int seconds) {
  const auto part = [](int number, const char* unit) {
    return std::to_string(number) + Localisation::Term(unit);
  };
  const int t = std::max(seconds, 0), minutes = t / 60 % 60;
  return (t >= 3600 ? part(t / 3600, "TimeHour") : "") +
         (minutes >= 1 ? part(minutes, "TimeMinute") : "") + part(t % 60, "TimeSecond");
}
std::string Helper2D::GetStopwatchFormat(float totalSeconds) {
  const int hundredths = static_cast<int>(std::max(totalSeconds, 0.0f) * 100);
  return fmt::format("{:02}:{:02}:{:02}", hundredths / 6000, hundredths / 100 % 60,
                     hundredths % 100);
}

void Helper2D::Flash(Component* button) {
  if (ButtonFlash* flash = FlashOf(button)) flash->Flash();
}
void Helper2D::StopFlash(Component* button) {
  if (ButtonFlash* flash = FlashOf(button)) flash->StopFlash();
}
void Helper2D::FlashOnEnable(Component* button) {
  ButtonFlash* flash = FlashOf(button);
  if (!flash) return;
  if (flash->IsActive())
    flash->Flash();
  else
    flash->autoFlashOnce = true;
}

Routine Helper2D::UpgradeFlash(Ref<Renderer> meshRenderer) {
  constexpr Color kGlow{0.5f, 0.5f, 0.5f, 1};
  const auto glow = [](Renderer& r, Color c) { r.OwnMaterial().SetColor("_EmissionColor", c); };
  // It may be replaced while it glows.
  for (float elapsed = 0; meshRenderer && elapsed < 1; elapsed += Clock::dt()) {
    glow(*meshRenderer, Lerp(kGlow, Color::Black(), Ease::SineInOut(elapsed)));
    co_await NextFrame();
  }
  if (meshRenderer) glow(*meshRenderer, Color::Black());
}

}  // namespace game
