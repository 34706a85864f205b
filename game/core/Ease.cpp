#include "game/core/Ease.h"

#include <cmath>
#include <iterator>

#include "engine/core/Math.h"

namespace game {
namespace {

float Mirror(Ease::Curve in, float t) { return 1 - in(1 - t); }
float Join(Ease::Curve in, Ease::Curve out, float t) {
  return t <= 0.5f ? in(2 * t) * 0.5f : out(2 * t - 1) * 0.5f + 0.5f;
}

}  // namespace

float Ease::Linear(float t) { return t; }
float Ease::QuadIn(float t) { return t * t; }
float Ease::QuadOut(float t) { return Mirror(QuadIn, t); }
float Ease::QuadInOut(float t) { return Join(QuadIn, QuadOut, t); }
float Ease::CubeIn(float t) { return t * t * t; }
float Ease::CubeOut(float t) { return Mirror(CubeIn, t); }
float Ease::CubeInOut(float t) { return Join(CubeIn, CubeOut, t); }
float Ease::BackIn(float t) { return t * t * (2.70158f * t - 1.70158f); }
float Ease::BackOut(float t) { return Mirror(BackIn, t); }
float Ease::BackInOut(float t) { return Join(BackIn, BackOut, t); }
float Ease::ExpoIn(float t) { return std::exp2(10 * (t - 1)); }
float Ease::ExpoOut(float t) { return Mirror(ExpoIn, t); }
float Ease::ExpoInOut(float t) { return Join(ExpoIn, ExpoOut, t); }
float Ease::SineIn(float t) { return 1 - std::cos(t * kPi / 2); }
float Ease::SineOut(float t) { return std::sin(t * kPi / 2); }
float Ease::SineInOut(float t) { return 0.5f - std::cos(t * kPi) * 0.5f; }
float Ease::ElasticIn(float t) { return Mirror(ElasticOut, t); }
float Ease::ElasticOut(float t) {
  constexpr float kPeriod = 0.3f;
  return std::exp2(-10 * t) * std::sin((t - kPeriod / 4) * 2 * kPi / kPeriod) + 1;
}
float Ease::ElasticInOut(float t) { return Join(ElasticIn, ElasticOut, t); }
float Ease::Snap(float t) { return t < 1 ? 0.0f : 1.0f; }

Ease::Curve Ease::FromType(EaseType type) {
  static constexpr Curve kCurves[] = {Linear,    QuadIn,    QuadOut,    QuadInOut,    CubeIn,
                                      CubeOut,   CubeInOut, BackIn,     BackOut,      BackInOut,
                                      ExpoIn,    ExpoOut,   ExpoInOut,  SineIn,       SineOut,
                                      SineInOut, ElasticIn, ElasticOut, ElasticInOut, Snap};
  const auto i = static_cast<size_t>(type);
  return i < std::size(kCurves) ? kCurves[i] : Linear;
}

}  // namespace game
