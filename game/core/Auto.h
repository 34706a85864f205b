#pragma once
#include <algorithm>
#include <functional>
#include <vector>

#include "engine/core/Clock.h"
#include "engine/core/Math.h"
#include "engine/core/Random.h"
#include "engine/scene/Routine.h"
#include "game/core/Ease.h"

namespace game {

// Waits, tweens and small helpers of time and chance.
//   co_await Auto::Wait(0.5f);
//   StartRoutine(Auto::MoveTo(transform(), target, 0.3f, Ease::BackOut));
// A tween takes its place when it starts and sets its exact end one frame after it arrived; one of
// no duration does so at once. Stopped, it leaves things where they are.
class Auto {
 public:
  using Predicate = std::function<bool()>;

  // ---- waits: none or less goes on at once. Wait takes game time, which stands while paused.
  static engine::Wait Wait(float duration) { return Seconds(duration); }
  static engine::Wait WaitUnscaledTime(float duration) { return UnscaledSeconds(duration); }
  static engine::Wait WaitUntil(Predicate predicate) { return Until(std::move(predicate)); }
  static engine::Wait WaitTimeUntil(Predicate predicate, float duration);
  // Slows the game to the rate for so many real seconds; stopped early, it gives the time back.
  static Routine Sleep(float duration, float rate);

  // ---- tweens, in the parent's space where nothing else is said
  static Routine MoveTo(Ref<Transform> transform, Vec3 target, float duration, Easer ease = {},
                        bool unscaled = false);
  static Routine MoveFrom(Ref<Transform> transform, Vec3 target, float duration, Easer ease = {});
  static Routine MoveToRect(Ref<RectTransform> rt, Vec2 target, float duration, Easer ease = {},
                            bool unscaled = false);
  // In the world, towards where the target is in each frame.
  static Routine MoveToTransform(Ref<Transform> transform, Ref<Transform> target, float duration,
                                 Easer ease = {}, bool unscaled = false);
  static Routine ScaleTo(Ref<Transform> transform, Vec3 target, float duration, Easer ease = {});
  static Routine ScaleFrom(Ref<Transform> transform, Vec3 target, float duration, Easer ease = {});
  static Routine RotateTo(Ref<Transform> transform, Quat target, float duration, Easer ease = {});
  static Routine RotateFrom(Ref<Transform> transform, Quat target, float duration, Easer ease = {});
  static Routine CurveTo(Ref<Transform> transform, Vec3 control, Vec3 target, float duration,
                         Easer ease = {});
  static Routine CurveFrom(Ref<Transform> transform, Vec3 control, Vec3 start, float duration,
                           Easer ease = {});
  static Routine Shake(Ref<Transform> transform, Vec3 amount, float duration);  // real time
  static Routine Shake(Ref<Transform> transform, float amount, float duration) {
    return Shake(transform, Vec3(amount), duration);
  }
  // A scroll view, to a place between 0 and 1.
  template <class S>
  static Routine MoveTo(Ref<S> view, float target, float duration, Easer ease = {},
                        bool unscaled = false, bool horizontal = false);
  // Anything with a colour: images, texts, sprites. ColorFrom goes from the given colour to its
  // own.
  template <class G>
  static Routine ColorTo(Ref<G> graphic, Color target, float duration, Easer ease = {},
                         bool unscaled = false);
  template <class G>
  static Routine ColorFrom(Ref<G> graphic, Color target, float duration, Easer ease = {},
                           bool unscaled = false);

  // ---- values that repeat with game time; offsetPercent shifts them by that part of the duration
  // Swings between the two, beginning in the middle.
  static float Wave(float duration, float from, float to, float offsetPercent = 0);
  // Goes from one to the other and starts again.
  static float Loop(float duration, float from, float to, float offsetPercent = 0);

  // ---- chance
  static bool Chance(float chance) { return Random::Chance(chance); }
  template <class T>
  static T PickOne(const std::vector<T>& list) {
    return list.empty() ? T() : Random::Pick(list);
  }
  template <class T>
  static T Choose(std::initializer_list<T> list) {
    return PickOne(std::vector<T>(list));
  }

 private:
  // Counts a tween's time: each Step is one frame, false when the end value is due.
  class Progress {
   public:
    Progress(float duration, Easer ease, bool unscaled = false)
        : duration_(duration), ease_(ease), unscaled_(unscaled) {}
    bool Step() {
      if (elapsed_ >= duration_) return false;
      elapsed_ = std::min(duration_, elapsed_ + (unscaled_ ? Clock::unscaledDt() : Clock::dt()));
      return true;
    }
    float eased() const { return ease_(elapsed_ / duration_); }

   private:
    float duration_, elapsed_ = 0;
    Easer ease_;
    bool unscaled_;
  };
};

template <class S>
Routine Auto::MoveTo(Ref<S> view, float target, float duration, Easer ease, bool unscaled,
                     bool horizontal) {
  const int axis = horizontal ? S::kHorizontal : S::kVertical;
  const float start = view->normalisedPosition(axis);
  for (Progress p(duration, ease, unscaled); p.Step();) {
    view->SetNormalisedPosition(axis, LerpFree(start, target, p.eased()));
    co_await NextFrame();
  }
  view->SetNormalisedPosition(axis, target);
}

template <class G>
Routine Auto::ColorTo(Ref<G> graphic, Color target, float duration, Easer ease, bool unscaled) {
  const Color start = graphic->color;
  for (Progress p(duration, ease, unscaled); p.Step();) {
    graphic->color = Lerp(start, target, Clamp01(p.eased()));
    co_await NextFrame();
  }
  graphic->color = target;
}

template <class G>
Routine Auto::ColorFrom(Ref<G> graphic, Color target, float duration, Easer ease, bool unscaled) {
  const Color end = graphic->color;
  for (Progress p(duration, ease, unscaled); p.Step();) {
    graphic->color = Lerp(target, end, Clamp01(p.eased()));
    co_await NextFrame();
  }
  graphic->color = end;
}

}  // namespace game
