#include "game/core/Auto.h"

#include "engine/scene/RectTransform.h"
#include "game/core/TimeManager.h"

namespace game {
namespace {

Quat Mix(Quat a, Quat b, float t) {
  t = Clamp01(t);
  return glm::normalize(a * (1 - t) + (glm::dot(a, b) < 0 ? -b : b) * t);
}

}  // namespace

engine::Wait Auto::WaitTimeUntil(Predicate predicate, float duration) {
  return Until([predicate = std::move(predicate), end = Clock::time() + duration] {
    return Clock::time() >= end - 1e-5 || predicate();
  });
}

Routine Auto::Sleep(float duration, float rate) {
  struct SlowTime {
    explicit SlowTime(float scale) : entry(TimeManager::Instance()->AddScale(scale)) {}
    ~SlowTime() {
      if (TimeManager::InstanceExists()) TimeManager::Instance()->RemoveScale(entry);
    }
    TimeScaleRef entry;
  } slow(rate);
  co_await UnscaledSeconds(duration);
}

Routine Auto::MoveTo(Ref<Transform> transform, Vec3 target, float duration, Easer ease,
                     bool unscaled) {
  const Vec3 start = transform->localPosition();
  for (Progress p(duration, ease, unscaled); p.Step(); co_await NextFrame())
    transform->SetLocalPosition(LerpFree(start, target, p.eased()));
  transform->SetLocalPosition(target);
}

Routine Auto::MoveFrom(Ref<Transform> transform, Vec3 target, float duration, Easer ease) {
  const Vec3 end = transform->localPosition();
  transform->SetLocalPosition(target);
  co_await MoveTo(transform, end, duration, ease);
}

Routine Auto::MoveToRect(Ref<RectTransform> rt, Vec2 target, float duration, Easer ease,
                         bool unscaled) {
  const Vec2 start = rt->anchoredPosition();
  for (Progress p(duration, ease, unscaled); p.Step(); co_await NextFrame())
    rt->SetAnchoredPosition(start + (target - start) * p.eased());
  rt->SetAnchoredPosition(target);
}

Routine Auto::MoveToTransform(Ref<Transform> transform, Ref<Transform> target, float duration,
                              Easer ease, bool unscaled) {
  const Vec3 start = transform->position();
  for (Progress p(duration, ease, unscaled); target && p.Step(); co_await NextFrame())
    transform->SetPosition(Lerp(start, target->position(), p.eased()));
  if (target) transform->SetPosition(target->position());
}

Routine Auto::ScaleTo(Ref<Transform> transform, Vec3 target, float duration, Easer ease) {
  const Vec3 start = transform->localScale();
  for (Progress p(duration, ease); p.Step(); co_await NextFrame())
    transform->SetLocalScale(LerpFree(start, target, p.eased()));
  transform->SetLocalScale(target);
}

Routine Auto::ScaleFrom(Ref<Transform> transform, Vec3 target, float duration, Easer ease) {
  const Vec3 end = transform->localScale();
  transform->SetLocalScale(target);
  co_await ScaleTo(transform, end, duration, ease);
}

Routine Auto::RotateTo(Ref<Transform> transform, Quat target, float duration, Easer ease) {
  const Quat start = transform->localRotation();
  for (Progress p(duration, ease); p.Step(); co_await NextFrame())
    transform->SetLocalRotation(Mix(start, target, p.eased()));
  transform->SetLocalRotation(target);
}

Routine Auto::RotateFrom(Ref<Transform> transform, Quat target, float duration, Easer ease) {
  const Quat end = transform->localRotation();
  transform->SetLocalRotation(target);
  co_await RotateTo(transform, end, duration, ease);
}

Routine Auto::CurveTo(Ref<Transform> transform, Vec3 control, Vec3 target, float duration,
                      Easer ease) {
  const Vec3 start = transform->localPosition();
  for (Progress p(duration, ease); p.Step(); co_await NextFrame()) {
    const float e = p.eased();
    transform->SetLocalPosition(start * ((1 - e) * (1 - e)) + control * (2 * (1 - e) * e) +
                                target * (e * e));
  }
  transform->SetLocalPosition(target);
}

Routine Auto::CurveFrom(Ref<Transform> transform, Vec3 control, Vec3 start, float duration,
                        Easer ease) {
  const Vec3 end = transform->localPosition();
  transform->SetLocalPosition(start);
  co_await CurveTo(transform, control, end, duration, ease);
}

Routine Auto::Shake(Ref<Transform> transform, Vec3 amount, float duration) {
  const Vec3 start = transform->localPosition();
  const auto offset = [](float most) { return Random::Range(-most, most); };
  for (; duration > 0; co_await NextFrame()) {
    duration -= Clock::unscaledDt();
    const float x = offset(amount.x), y = offset(amount.y), z = offset(amount.z);
    transform->SetLocalPosition(start + Vec3(x, y, z));
  }
  transform->SetLocalPosition(start);
}

float Auto::Wave(float duration, float from, float to, float offsetPercent) {
  const double turns = Clock::time() / duration + offsetPercent;
  const float half = (to - from) / 2;
  return from + half + half * static_cast<float>(std::sin(2 * M_PI * turns));
}

float Auto::Loop(float duration, float from, float to, float offsetPercent) {
  const double turns = Clock::time() / duration + offsetPercent;
  return from + (to - from) * static_cast<float>(turns - std::floor(turns));
}

}  // namespace game
