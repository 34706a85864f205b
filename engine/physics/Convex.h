#pragma once
#include "engine/core/Math.h"

namespace engine {

// A convex solid in the world: a point, a line, a triangle or a box, with a round skin. Balls and
// capsules are the first two. A box may be mirrored or slanted; its axes say all.
struct Convex {
  enum Kind { kPoint, kLine, kBox, kTriangle };

  static Convex Ball(Vec3 center, float radius) { return {kPoint, center, {}, radius}; }
  static Convex Capsule(Vec3 center, Vec3 halfLine, float radius);
  static Convex Box(Vec3 center, const glm::mat3& halfEdges);
  static Convex Triangle(Vec3 a, Vec3 b, Vec3 c);

  Kind kind = kPoint;
  Vec3 center{0};
  // Seen from the centre: half the line, half the edges of the box, or the corners of the triangle.
  Vec3 axes[3]{};
  float radius = 0;

  Vec3 Farthest(Vec3 direction) const;  // from the centre, without the skin
  Bounds bounds() const;
  // The first surface that a ray meets from outside; the direction has length 1.
  bool Raycast(Vec3 origin, Vec3 direction, float& distance, Vec3& normal) const;
};

bool Meet(const Convex& a, const Convex& b);

// How far `a` gets along its path before it touches `b`, as a fraction; 0 when it does so already.
// The normal is that of b where they meet.
bool SweepShape(const Convex& a, Vec3 path, const Convex& b, float& fraction, Vec3& normal);

}  // namespace engine
