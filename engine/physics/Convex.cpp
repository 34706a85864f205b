#include "engine/physics/Convex.h"

#include <algorithm>
#include <glm/geometric.hpp>
#include <utility>

// Two solids are apart by the distance of the origin from their difference: all points of the one
// less all points of the other. The search below walks towards that nearest point with a simplex of
// at most four corners of the difference. The distance of a solid that moves straight is a convex
// function of its path, so that following the slope never passes the first contact.
namespace engine {
namespace {

using Point = glm::dvec3;

constexpr float kThinnest = 1e-4f;  // metres; a box without thickness still has two sides
constexpr double kTouching = 1e-5;

struct Simplex {
  Point corner[4];
  int count = 0;
};

Point NearestOnLine(Simplex& s) {
  const Point a = s.corner[0], ab = s.corner[1] - a;
  const double length = dot(ab, ab), t = length > 0 ? -dot(a, ab) / length : 0;
  if (t > 0 && t < 1) return a + ab * t;
  s.count = 1;
  if (t >= 1) s.corner[0] = s.corner[1];
  return s.corner[0];
}

Point NearestOnTriangle(Simplex& s) {
  const Point a = s.corner[0], b = s.corner[1], c = s.corner[2];
  const Point n = cross(b - a, c - a);
  const double area = dot(n, n);
  // Where the origin's foot lies, seen from each edge.
  const double u = dot(cross(b, c), n), v = dot(cross(c, a), n), w = dot(cross(a, b), n);
  if (area > 1e-24 && u > 0 && v > 0 && w > 0) return n * (dot(a, n) / area);
  Simplex best;
  Point nearest;
  double distance = INFINITY;
  for (const auto& [p, q] : {std::pair(a, b), std::pair(b, c), std::pair(c, a)}) {
    Simplex edge{{p, q}, 2};
    const Point found = NearestOnLine(edge);
    if (const double d = dot(found, found); d < distance) {
      distance = d;
      nearest = found;
      best = edge;
    }
  }
  s = best;
  return nearest;
}

Point NearestInTetrahedron(Simplex& s) {
  constexpr int kFaces[4][4] = {{0, 1, 2, 3}, {0, 1, 3, 2}, {0, 2, 3, 1}, {1, 2, 3, 0}};
  Simplex best = s;
  Point nearest(0);
  double distance = INFINITY;
  for (const auto& f : kFaces) {
    const Point a = s.corner[f[0]], n = cross(s.corner[f[1]] - a, s.corner[f[2]] - a);
    const Point edge = s.corner[f[3]] - a;
    const double height = dot(edge, n);
    const bool flat = height * height <= 1e-14 * dot(n, n) * dot(edge, edge);
    if (!flat && dot(-a, n) * height > 0) continue;  // on the inner side of this face
    Simplex face{{a, s.corner[f[1]], s.corner[f[2]]}, 3};
    const Point found = NearestOnTriangle(face);
    if (const double d = dot(found, found); d < distance) {
      distance = d;
      nearest = found;
      best = face;
    }
  }
  s = best;
  return nearest;
}

// The vector from b to a where their cores are nearest, a being moved by `by`; zero when they meet.
// With a `limit` it stops as soon as it is known whether they are farther apart than that.
Point Between(const Convex& a, const Point& by, const Convex& b, double limit = -1) {
  const Point centers = Point(a.center) - Point(b.center) + by;
  const auto farthest = [&](const Point& d) {
    const Vec3 direction(d);
    return centers + Point(a.Farthest(direction)) - Point(b.Farthest(-direction));
  };
  Simplex s;
  s.corner[s.count++] = farthest(-centers);
  Point nearest = s.corner[0];
  double distance = dot(nearest, nearest);
  for (int i = 0; i < 48 && distance > 1e-14; ++i) {
    if (limit >= 0 && distance <= limit * limit) return nearest;
    const Point next = farthest(-nearest);
    const double along = dot(nearest, next);
    if (limit >= 0 && along > 0 && along * along > limit * limit * distance) return nearest;
    if (distance - along <= 1e-9 * distance) return nearest;
    if (std::find(s.corner, s.corner + s.count, next) != s.corner + s.count) return nearest;
    Simplex larger = s;
    larger.corner[larger.count++] = next;
    const Point found = larger.count == 2   ? NearestOnLine(larger)
                        : larger.count == 3 ? NearestOnTriangle(larger)
                                            : NearestInTetrahedron(larger);
    if (larger.count == 4) return Point(0);
    const double nearer = dot(found, found);
    if (nearer >= distance) return nearest;
    s = larger;
    nearest = found;
    distance = nearer;
  }
  return distance > 1e-14 ? nearest : Point(0);
}

}  // namespace

Convex Convex::Capsule(Vec3 center, Vec3 halfLine, float radius) {
  return {kLine, center, {halfLine}, radius};
}

Convex Convex::Box(Vec3 center, const glm::mat3& halfEdges) {
  Convex box{kBox, center, {halfEdges[0], halfEdges[1], halfEdges[2]}, 0};
  for (int i = 0; i < 3; ++i) {
    Vec3& axis = box.axes[i];
    if (dot(axis, axis) > kThinnest * kThinnest) continue;
    const Vec3 &p = box.axes[(i + 1) % 3], &q = box.axes[(i + 2) % 3];
    axis = NormalizeSafe(cross(p, q));
    if (axis == Vec3(0)) axis[i] = 1;
    axis *= kThinnest;
  }
  return box;
}

Convex Convex::Triangle(Vec3 a, Vec3 b, Vec3 c) {
  const Vec3 middle = (a + b + c) / 3.0f;
  return {kTriangle, middle, {a - middle, b - middle, c - middle}, 0};
}

Vec3 Convex::Farthest(Vec3 d) const {
  switch (kind) {
    case kPoint:
      return Vec3(0);
    case kLine:
      return dot(axes[0], d) < 0 ? -axes[0] : axes[0];
    case kBox:
      return (dot(axes[0], d) < 0 ? -axes[0] : axes[0]) +
             (dot(axes[1], d) < 0 ? -axes[1] : axes[1]) +
             (dot(axes[2], d) < 0 ? -axes[2] : axes[2]);
    case kTriangle:
      break;
  }
  const float a = dot(axes[0], d), b = dot(axes[1], d), c = dot(axes[2], d);
  return a >= b && a >= c ? axes[0] : b >= c ? axes[1] : axes[2];
}

Bounds Convex::bounds() const {
  if (kind == kTriangle) {
    const Vec3 lo = min(min(axes[0], axes[1]), axes[2]), hi = max(max(axes[0], axes[1]), axes[2]);
    return {center + (lo + hi) * 0.5f, (hi - lo) * 0.5f + radius};
  }
  return {center, abs(axes[0]) + abs(axes[1]) + abs(axes[2]) + radius};
}

bool Convex::Raycast(Vec3 origin, Vec3 direction, float& distance, Vec3& normal) const {
  if (kind == kBox) {
    const Vec3 from = origin - center;
    float enter = -INFINITY, leave = INFINITY;
    for (int i = 0; i < 3; ++i) {
      const Vec3 n = cross(axes[(i + 1) % 3], axes[(i + 2) % 3]);
      const float half = std::abs(dot(axes[i], n)), at = dot(from, n), speed = dot(direction, n);
      if (speed == 0) {
        if (std::abs(at) > half) return false;
        continue;
      }
      const float side = speed > 0 ? -1.0f : 1.0f;  // the side through which the ray comes in
      if (const float t = (side * half - at) / speed; t > enter) {
        enter = t;
        normal = n * side;
      }
      leave = std::min(leave, (-side * half - at) / speed);
    }
    if (enter < 0 || enter > leave) return false;
    distance = enter;
    normal = normalize(normal);
    return true;
  }
  // A ball or capsule: the tube about the line first, then the ball at the end that the ray passes.
  const Point o = Point(origin) - Point(center), d(direction), half(axes[0]);
  const double r2 = static_cast<double>(radius) * radius, length = dot(half, half);
  const auto onLine = [&](const Point& p) {  // as a part of `half`
    return length > 0 ? std::clamp(dot(p, half) / length, -1.0, 1.0) : 0.0;
  };
  if (const Point out = o - half * onLine(o); dot(out, out) < r2) return false;
  double t = -1;
  if (length > 0) {
    const Point across = d - half * (dot(d, half) / length),
                from = o - half * (dot(o, half) / length);
    const double a = dot(across, across), b = dot(across, from), c = dot(from, from) - r2;
    const double root = b * b - a * c;
    if (root < 0) return false;
    if (a > 1e-12) t = (-b - std::sqrt(root)) / a;
    if (t < 0 || std::abs(dot(o + d * t, half)) > length) t = -1;
  }
  if (t < 0) {
    double first = INFINITY;
    for (const double end : {-1.0, 1.0}) {
      const Point from = o - half * end;
      const double b = dot(d, from), root = b * b - dot(from, from) + r2;
      if (root >= 0 && -b - std::sqrt(root) >= 0) first = std::min(first, -b - std::sqrt(root));
    }
    if (first == INFINITY) return false;
    t = first;
  }
  const Point at = o + d * t;
  distance = static_cast<float>(t);
  normal = NormalizeSafe(Vec3(at - half * onLine(at)));
  return true;
}

bool Meet(const Convex& a, const Convex& b) {
  const double reach = static_cast<double>(a.radius) + b.radius + kTouching;
  const Point centers = Point(a.center) - Point(b.center);
  if (dot(centers, centers) <= reach * reach) return true;
  const Point gap = Between(a, Point(0), b, reach);
  return dot(gap, gap) <= reach * reach;
}

bool SweepShape(const Convex& a, Vec3 path, const Convex& b, float& fraction, Vec3& normal) {
  const double reach = static_cast<double>(a.radius) + b.radius;
  const Point way(path);
  double at = 0;
  for (int i = 0; i < 64; ++i) {
    const Point gap = Between(a, way * at, b);
    const double apart = length(gap), left = apart - reach;
    if (left <= kTouching || i == 63) {
      fraction = static_cast<float>(at);
      normal = apart > 0 ? Vec3(gap / apart) : -NormalizeSafe(path);
      return left <= 1e-3;
    }
    const double speed = -dot(way, gap) / apart;
    if (speed <= 0 || at + left / speed > 1) return false;
    at += left / speed;
  }
  return false;
}

}  // namespace engine
