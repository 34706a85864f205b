#include "engine/core/Math.h"

#include <algorithm>
#include <charconv>
#include <glm/geometric.hpp>
#include <glm/gtc/matrix_transform.hpp>

namespace engine {

Color operator*(Color c, float f) { return {c.r * f, c.g * f, c.b * f, c.a * f}; }
Color operator*(Color a, Color b) { return {a.r * b.r, a.g * b.g, a.b * b.b, a.a * b.a}; }
Color Lerp(Color a, Color b, float t) {
  return {Lerp(a.r, b.r, t), Lerp(a.g, b.g, t), Lerp(a.b, b.b, t), Lerp(a.a, b.a, t)};
}

std::optional<Color> ReadHexColor(std::string_view digits) {
  uint32_t value = 0;
  const char* end = digits.data() + digits.size();
  if ((digits.size() != 6 && digits.size() != 8) ||
      std::from_chars(digits.data(), end, value, 16).ptr != end)
    return std::nullopt;
  if (digits.size() == 6) value = value << 8 | 0xff;
  const auto part = [&](int shift) { return static_cast<float>(value >> shift & 0xff) / 255; };
  return Color{part(24), part(16), part(8), part(0)};
}

float SmoothSlope(float before, float after) {
  if (before * after <= 0) return 0;
  const float most = 3 * std::min(std::fabs(before), std::fabs(after));
  return Clamp((before + after) / 2, -most, most);
}

Rect Join(const Rect& a, const Rect& b) {
  const Vec2 low = glm::min(Vec2(a.x, a.y), Vec2(b.x, b.y));
  const Vec2 high = glm::max(Vec2(a.xMax(), a.yMax()), Vec2(b.xMax(), b.yMax()));
  return {low.x, low.y, high.x - low.x, high.y - low.y};
}

void Bounds::Encapsulate(Vec3 p) {
  const Vec3 lo = glm::min(min(), p), hi = glm::max(max(), p);
  center = (lo + hi) * 0.5f;
  extents = (hi - lo) * 0.5f;
}
void Bounds::Encapsulate(const Bounds& b) {
  Encapsulate(b.min());
  Encapsulate(b.max());
}
Quat AngleAxis(float degrees, Vec3 axis) {
  const float length = glm::length(axis);
  return length > 0 ? glm::angleAxis(degrees * kDegToRad, axis / length) : Quat(1, 0, 0, 0);
}

Quat FromEuler(Vec3 d) {
  return AngleAxis(d.y, {0, 1, 0}) * AngleAxis(d.x, {1, 0, 0}) * AngleAxis(d.z, {0, 0, 1});
}

Vec3 ToEuler(Quat q) {
  // The matrix of y * x * z: its third column gives x and y, its second row z.
  const glm::mat3 m = glm::mat3_cast(glm::normalize(q));
  const float sinX = Clamp(-m[2][1], -1.0f, 1.0f);
  Vec3 angles;
  angles.x = std::asin(sinX);
  if (std::fabs(sinX) < 0.99999f) {
    angles.y = std::atan2(m[2][0], m[2][2]);
    angles.z = std::atan2(m[0][1], m[1][1]);
  } else {  // looking straight up or down: only the sum of the two others shows
    angles.y = std::atan2(-m[0][2], m[0][0]);
    angles.z = 0;
  }
  angles *= kRadToDeg;
  for (int i = 0; i < 3; ++i) {
    if (angles[i] < 0) angles[i] += 360.0f;
    if (angles[i] > 359.9999f) angles[i] = 0;
  }
  return angles;
}

Quat LookRotation(Vec3 forward, Vec3 up) {
  const float length = glm::length(forward);
  if (length < 1e-8f) return {1, 0, 0, 0};
  const Vec3 z = forward / length;
  Vec3 x = glm::cross(up, z);
  if (glm::length(x) < 1e-6f)
    x = glm::cross(std::fabs(z.y) > 0.9f ? Vec3(0, 0, -z.y) : Vec3(0, 1, 0), z);
  x = glm::normalize(x);
  const Vec3 y = glm::cross(z, x);
  return glm::normalize(glm::quat_cast(glm::mat3(x, y, z)));
}

float AngleBetween(Quat a, Quat b) {
  const float d = std::min(std::fabs(glm::dot(a, b)), 1.0f);
  return d > 0.999999f ? 0.0f : std::acos(d) * 2 * kRadToDeg;
}
float AngleBetween(Vec3 a, Vec3 b) {
  const float lengths = std::sqrt(glm::dot(a, a) * glm::dot(b, b));
  return lengths < 1e-15f ? 0.0f
                          : std::acos(Clamp(glm::dot(a, b) / lengths, -1.0f, 1.0f)) * kRadToDeg;
}

Quat Slerp(Quat a, Quat b, float t) { return glm::slerp(a, b, Clamp01(t)); }
float InverseLerp(float a, float b, float v) { return a == b ? 0 : Clamp01((v - a) / (b - a)); }
float Repeat(float v, float length) {
  return Clamp(v - std::floor(v / length) * length, 0.0f, length);
}
float DeltaAngle(float from, float to) {
  const float d = Repeat(to - from, 360);
  return d > 180 ? d - 360 : d;
}
float LerpAngle(float a, float b, float t) { return a + DeltaAngle(a, b) * Clamp01(t); }
float MoveTowards(float from, float to, float step) {
  return std::fabs(to - from) <= step ? to : from + std::copysign(step, to - from);
}
float MoveTowardsAngle(float from, float to, float step) {
  const float d = DeltaAngle(from, to);
  return -step < d && d < step ? to : MoveTowards(from, from + d, step);
}
Vec3 MoveTowards(Vec3 from, Vec3 to, float step) {
  const Vec3 d = to - from;
  const float length = glm::length(d);
  return length <= step || length == 0 ? to : from + d / length * step;
}
Quat RotateTowards(Quat from, Quat to, float maxDegrees) {
  const float angle = AngleBetween(from, to);
  return angle == 0 ? to : Slerp(from, to, std::min(1.0f, maxDegrees / angle));
}
Vec3 RotateTowards(Vec3 from, Vec3 to, float maxRadians, float maxLengthStep) {
  const float a = glm::length(from), b = glm::length(to);
  if (a < 1e-7f || b < 1e-7f) return MoveTowards(from, to, maxLengthStep);
  const float angle = AngleBetween(from, to) * kDegToRad;
  const float length = MoveTowards(a, b, maxLengthStep);
  if (angle < 1e-5f) return to / b * length;
  Vec3 axis = glm::cross(from, to);
  if (glm::length(axis) < 1e-6f)
    axis = glm::cross(from, std::fabs(from.y) < 0.9f * a ? Vec3(0, 1, 0) : Vec3(1, 0, 0));
  return AngleAxis(std::min(angle, maxRadians) * kRadToDeg, axis) * (from / a) * length;
}

float SmoothDamp(float from, float to, float& velocity, float smoothTime, float maxSpeed,
                 float dt) {
  if (dt <= 0) return from;
  smoothTime = std::max(0.0001f, smoothTime);
  const float omega = 2 / smoothTime, x = omega * dt;
  const float decay = 1 / (1 + x + 0.48f * x * x + 0.235f * x * x * x);
  const float change = Clamp(from - to, -maxSpeed * smoothTime, maxSpeed * smoothTime);
  const float target = from - change;
  const float temp = (velocity + omega * change) * dt;
  velocity = (velocity - omega * temp) * decay;
  float result = target + (change + temp) * decay;
  if ((to - from > 0) == (result > to)) {  // never beyond the target
    result = to;
    velocity = 0;
  }
  return result;
}
int RoundToInt(double v) { return static_cast<int>(RoundHalfEven(v)); }
double RoundHalfEven(double v, int digits) {
  const double scale = std::pow(10.0, digits);
  return std::nearbyint(v * scale) / scale;  // the default mode sends halves to the even neighbour
}
Vec3 NormalizeSafe(Vec3 v) {
  const float length = glm::length(v);
  return length > 1e-5f ? v / length : Vec3(0);
}

}  // namespace engine
