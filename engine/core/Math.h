#pragma once
#define GLM_FORCE_XYZW_ONLY
#include <cmath>
#include <cstdint>
#include <glm/gtc/quaternion.hpp>
#include <glm/mat4x4.hpp>
#include <glm/vec2.hpp>
#include <glm/vec3.hpp>
#include <glm/vec4.hpp>
#include <optional>
#include <string_view>

// The world is left-handed: x right, y up, z ahead. A positive turn about y turns ahead to the
// right.
namespace engine {

using Vec2 = glm::vec2;
using Vec3 = glm::vec3;
using Vec4 = glm::vec4;
using Quat = glm::quat;
using Mat4 = glm::mat4;

constexpr float kPi = 3.14159265358979f;
constexpr float kDegToRad = kPi / 180.0f;
constexpr float kRadToDeg = 180.0f / kPi;

struct Color {
  float r = 1, g = 1, b = 1, a = 1;
  friend bool operator==(const Color&, const Color&) = default;
  Color WithAlpha(float alpha) const { return {r, g, b, alpha}; }
  Vec4 AsVec() const { return {r, g, b, a}; }
  static Color White() { return {1, 1, 1, 1}; }
  static Color Black() { return {0, 0, 0, 1}; }
  static Color Clear() { return {0, 0, 0, 0}; }
};
Color operator*(Color c, float f);
Color operator*(Color a, Color b);
Color Lerp(Color a, Color b, float t);
std::optional<Color> ReadHexColor(std::string_view digits);  // "RRGGBB" or "RRGGBBAA"

struct Rect {
  float x = 0, y = 0, width = 0, height = 0;  // x, y: the lower left corner
  friend bool operator==(const Rect&, const Rect&) = default;
  float xMax() const { return x + width; }
  float yMax() const { return y + height; }
  Vec2 center() const { return {x + width / 2, y + height / 2}; }
  Vec2 size() const { return {width, height}; }
  bool Contains(Vec2 p) const { return p.x >= x && p.y >= y && p.x < xMax() && p.y < yMax(); }
  bool Overlaps(const Rect& r) const {
    return x < r.xMax() && r.x < xMax() && y < r.yMax() && r.y < yMax();
  }
};
Rect Join(const Rect& a, const Rect& b);  // the smallest that holds both

struct Bounds {
  Vec3 center{0}, extents{0};  // extents: half the size
  Vec3 min() const { return center - extents; }
  Vec3 max() const { return center + extents; }
  Vec3 size() const { return extents * 2.0f; }
  void Encapsulate(Vec3 p);
  void Encapsulate(const Bounds& b);
};

struct Ray {
  Vec3 origin{0}, direction{0, 0, 1};
  Vec3 At(float distance) const { return origin + direction * distance; }
};

// Turns in degrees about z, then x, then y.
Quat FromEuler(Vec3 degrees);
Vec3 ToEuler(Quat q);  // each angle 0 to 360
Quat LookRotation(Vec3 forward, Vec3 up = {0, 1, 0});
Quat AngleAxis(float degrees, Vec3 axis);
float AngleBetween(Quat a, Quat b);  // degrees
float AngleBetween(Vec3 a, Vec3 b);  // degrees

inline float Clamp(float v, float lo, float hi) { return v < lo ? lo : v > hi ? hi : v; }
inline int Clamp(int v, int lo, int hi) { return v < lo ? lo : v > hi ? hi : v; }
inline float Clamp01(float v) { return Clamp(v, 0.0f, 1.0f); }
// The fraction is held within 0 to 1; LerpFree goes beyond.
inline float Lerp(float a, float b, float t) { return a + (b - a) * Clamp01(t); }
inline Vec2 Lerp(Vec2 a, Vec2 b, float t) { return a + (b - a) * Clamp01(t); }
inline Vec3 Lerp(Vec3 a, Vec3 b, float t) { return a + (b - a) * Clamp01(t); }
inline float LerpFree(float a, float b, float t) { return a + (b - a) * t; }
inline Vec3 LerpFree(Vec3 a, Vec3 b, float t) { return a + (b - a) * t; }
// From b to c, on a smooth way through all four.
template <class T>
T Spline(T a, T b, T c, T d, float t) {
  return 0.5f * (2.0f * b + (c - a) * t + (2.0f * a - 5.0f * b + 4.0f * c - d) * t * t +
                 (3.0f * b - a - 3.0f * c + d) * t * t * t);
}
// The same by the slopes at both ends and the time between them.
inline float Hermite(float a, float slopeA, float b, float slopeB, float length, float t) {
  const float u = 1 - t;
  return a * (1 + 2 * t) * u * u + slopeA * length * t * u * u + b * t * t * (3 - 2 * t) -
         slopeB * length * t * t * u;
}
// The slope at a point between two lines; level at turning points, so that nothing swings beyond.
float SmoothSlope(float before, float after);
Quat Slerp(Quat a, Quat b, float t);
float InverseLerp(float a, float b, float v);
float Repeat(float v, float length);
float DeltaAngle(float from, float to);  // shortest way, -180 to 180
float LerpAngle(float a, float b, float t);
float MoveTowards(float from, float to, float maxStep);
float MoveTowardsAngle(float from, float to, float maxStep);
Vec3 MoveTowards(Vec3 from, Vec3 to, float maxStep);
Quat RotateTowards(Quat from, Quat to, float maxDegrees);
Vec3 RotateTowards(Vec3 from, Vec3 to, float maxRadians, float maxLengthStep);
// Approaches the target like a damped spring; velocity is kept by the caller.
float SmoothDamp(float from, float to, float& velocity, float smoothTime, float maxSpeed, float dt);
int RoundToInt(double v);  // halves go to the even neighbour
double RoundHalfEven(double v, int digits = 0);
Vec3 NormalizeSafe(Vec3 v);  // zero stays zero

}  // namespace engine
