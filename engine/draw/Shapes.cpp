#include "engine/draw/Shapes.h"

#include <algorithm>
#include <array>
#include <glm/geometric.hpp>
#include <glm/gtc/matrix_transform.hpp>
#include <glm/matrix.hpp>

namespace engine {
namespace {

// Drops corners that coincide, as at ends that run to a point.
template <class List = std::initializer_list<Vec3>>
void Face(Shape& s, const List& points) {
  const size_t start = s.corners.size();
  const auto same = [](Vec3 a, Vec3 b) { return glm::dot(a - b, a - b) < 1e-12f; };
  for (const Vec3 p : points)
    if (s.corners.size() == start || !same(p, s.corners.back())) s.corners.push_back(p);
  while (s.corners.size() > start + 1 && same(s.corners[start], s.corners.back()))
    s.corners.pop_back();
  if (s.corners.size() < start + 3)
    s.corners.resize(start);
  else
    s.faces.push_back(s.corners.size() - start);
  s.colors.resize(s.corners.size());
}

template <class F>
void EachFace(const Shape& s, F&& call) {  // with its first corner and how many it has
  size_t start = 0;
  for (const size_t n : s.faces) {
    call(start, n);
    start += n;
  }
}

void TurnRound(Shape& s, size_t start, size_t n) {
  const auto from = static_cast<std::ptrdiff_t>(start), to = static_cast<std::ptrdiff_t>(start + n);
  std::reverse(s.corners.begin() + from, s.corners.begin() + to);
  std::reverse(s.colors.begin() + from, s.colors.begin() + to);
}

// Across the whole face, which may be bent a little.
Vec3 NormalOf(const Shape& s, size_t start, size_t n) {
  Vec3 sum(0);
  for (size_t i = 1; i + 1 < n; ++i)
    sum += glm::cross(s.corners[start + i] - s.corners[start],
                      s.corners[start + i + 1] - s.corners[start]);
  return NormalizeSafe(sum * 1e5f);
}

Vec3 MiddleOf(const Shape& s, size_t start, size_t n) {
  Vec3 sum(0);
  for (size_t i = start; i < start + n; ++i) sum += s.corners[i];
  return sum / static_cast<float>(n);
}

// For shapes whose every face can be seen from their middle.
Shape& FaceOutward(Shape& s) {
  EachFace(s, [&](size_t start, size_t n) {
    if (glm::dot(NormalOf(s, start, n), MiddleOf(s, start, n)) < 0) TurnRound(s, start, n);
  });
  return s;
}

// Cuts every face that crosses a plane and is not of that colour yet, so that it can change there.
void Cut(Shape& s, Vec3 axis, float at, Color color) {
  constexpr float kNear = 1e-4f;
  Shape out;
  out.corners.reserve(s.corners.size() * 2);
  out.colors.reserve(s.corners.size() * 2);
  out.faces.reserve(s.faces.size() * 2);
  EachFace(s, [&](size_t start, size_t n) {
    const auto distance = [&](size_t i) { return glm::dot(s.corners[start + i % n], axis) - at; };
    bool below = false, above = false;
    for (size_t i = 0; i < n; ++i) {
      below = below || distance(i) < -kNear;
      above = above || distance(i) > kNear;
    }
    const bool whole = !below || !above || s.colors[start] == color;
    for (const float side : {-1.0f, 1.0f}) {
      const size_t first = out.corners.size();
      for (size_t i = 0; i < n; ++i) {
        const float d = distance(i) * side, e = distance(i + 1) * side;
        const size_t p = start + i, q = start + (i + 1) % n;
        if (whole || d >= 0) {
          out.corners.push_back(s.corners[p]);
          out.colors.push_back(s.colors[p]);
        }
        if (!whole && d * e < 0) {
          out.corners.push_back(s.corners[p] + (s.corners[q] - s.corners[p]) * (d / (d - e)));
          out.colors.push_back(Lerp(s.colors[p], s.colors[q], d / (d - e)));
        }
      }
      out.faces.push_back(out.corners.size() - first);
      if (whole) break;
    }
  });
  s = std::move(out);
}

// Keeps as few stops as lead past all of them.
void Straighten(std::vector<Shapes::Stop>& stops, float missed) {
  const auto passes = [&](size_t from, size_t to) {
    const Shapes::Stop &a = stops[from], &b = stops[to];
    const Vec3 way = b.position - a.position;
    for (size_t i = from + 1; i < to; ++i) {
      const Shapes::Stop& s = stops[i];
      const float t = glm::dot(s.position - a.position, way) / std::max(glm::dot(way, way), 1e-9f);
      if (t < 0 || t > 1 || glm::distance(s.position, a.position + way * t) > missed ||
          glm::length(s.radius - glm::mix(a.radius, b.radius, t)) > missed)
        return false;
    }
    return true;
  };
  std::vector<Shapes::Stop> kept{stops[0]};
  for (size_t from = 0, to = 1; to < stops.size(); from = to++) {
    while (to + 1 < stops.size() && passes(from, to + 1)) ++to;
    kept.push_back(stops[to]);
  }
  stops = std::move(kept);
}

// The reach of a shape along an axis.
Vec2 Reach(const Shape& s, Vec3 axis) {
  Vec2 reach(1e9f, -1e9f);
  for (const Vec3 p : s.corners) {
    const float d = glm::dot(p, axis);
    reach = {std::min(reach.x, d), std::max(reach.y, d)};
  }
  return reach;
}

}  // namespace

Bounds Shape::bounds() const {
  if (corners.empty()) return {};
  Vec3 low = corners[0], high = low;
  for (const Vec3 p : corners) {
    low = glm::min(low, p);
    high = glm::max(high, p);
  }
  return {(low + high) * 0.5f, (high - low) * 0.5f};
}

Shape& Shape::Add(const Shape& other) {
  faces.insert(faces.end(), other.faces.begin(), other.faces.end());
  corners.insert(corners.end(), other.corners.begin(), other.corners.end());
  colors.insert(colors.end(), other.colors.begin(), other.colors.end());
  return *this;
}

Shape& Shape::Place(Vec3 position, Vec3 rotation, Vec3 scale) {
  return Place(glm::translate(Mat4(1), position) * glm::mat4_cast(FromEuler(rotation)) *
               glm::scale(Mat4(1), scale));
}
Shape& Shape::Place(const Mat4& place) {
  for (Vec3& p : corners) p = Vec3(place * Vec4(p, 1));
  if (glm::determinant(glm::mat3(place)) < 0)
    EachFace(*this, [&](size_t start, size_t n) { TurnRound(*this, start, n); });
  return *this;
}

Shape& Shape::OpenAbove() {
  Shape out;
  EachFace(*this, [&](size_t start, size_t n) {
    if (NormalOf(*this, start, n).y > 0.999f) return;
    out.faces.push_back(n);
    for (size_t i = start; i < start + n; ++i) {
      out.corners.push_back(corners[i]);
      out.colors.push_back(colors[i]);
    }
  });
  return *this = std::move(out);
}

Shape& Shape::Taper(Vec2 top) {
  const Vec2 reach = Reach(*this, {0, 1, 0});
  for (Vec3& p : corners) {
    const float t = InverseLerp(reach.x, reach.y, p.y);
    p.x *= Lerp(1, top.x, t);
    p.z *= Lerp(1, top.y, t);
  }
  return *this;
}
Shape& Shape::Front(Vec2 size) {
  const Vec2 reach = Reach(*this, {0, 0, 1});
  for (Vec3& p : corners) {
    const float t = InverseLerp(reach.x, reach.y, p.z);
    p.x *= Lerp(1, size.x, t);
    p.y *= Lerp(1, size.y, t);
  }
  return *this;
}

Shape& Shape::Paint(Color c) {
  std::fill(colors.begin(), colors.end(), c);
  return *this;
}
Shape& Shape::Blend(Color from, Color to, Vec3 axis) {
  const Vec2 reach = Reach(*this, axis);
  for (size_t i = 0; i < corners.size(); ++i)
    colors[i] = Lerp(from, to, InverseLerp(reach.x, reach.y, glm::dot(corners[i], axis)));
  return *this;
}
Shape& Shape::Bands(Color c, Vec3 axis, int count, float width, float from, float to) {
  const Vec2 reach = Reach(*this, axis);
  const float start = LerpFree(reach.x, reach.y, from),
              step = (reach.y - reach.x) * (to - from) / static_cast<float>(std::max(1, count));
  for (int i = 0; i < count; ++i) {
    const float middle = start + step * (static_cast<float>(i) + 0.5f), half = step * width / 2;
    Cut(*this, axis, middle - half, c);
    Cut(*this, axis, middle + half, c);
    EachFace(*this, [&](size_t first, size_t n) {
      if (std::fabs(glm::dot(MiddleOf(*this, first, n), axis) - middle) <= half)
        std::fill_n(colors.begin() + static_cast<std::ptrdiff_t>(first), n, c);
    });
  }
  return *this;
}
float Shape::BandWidth(Vec3 axis, int count, float width, float from, float to) const {
  const Vec2 reach = Reach(*this, axis);
  return (reach.y - reach.x) * (to - from) * width / static_cast<float>(count) / glm::length(axis);
}
Shape& Shape::Mix(Color c, float share) {
  for (Color& own : colors) own = Lerp(own, c, share);
  return *this;
}
Shape& Shape::Patches(Color c, float share, int seed) {
  auto bits = static_cast<uint32_t>(seed) * 2654435761u + 1;
  EachFace(*this, [&](size_t start, size_t n) {
    bits ^= bits << 13;
    bits ^= bits >> 17;
    bits ^= bits << 5;
    if (static_cast<float>(bits >> 8) / 16777216.0f < share)
      std::fill_n(colors.begin() + static_cast<std::ptrdiff_t>(start), n, c);
  });
  return *this;
}

void Shape::AddTo(Mesh& mesh, uint32_t joint) const {
  const Bounds b = bounds();
  const Vec3 low = b.min(), size = glm::max(b.size(), Vec3(1e-6f));
  const bool lies = b.extents.y < 1e-4f;
  EachFace(*this, [&](size_t start, size_t n) {
    // More than opaque: it glows. Without a normal the light leaves it alone.
    const Vec3 normal = colors[start].a > 1 ? Vec3(0) : NormalOf(*this, start, n);
    const auto first = static_cast<uint32_t>(mesh.vertices.size());
    for (size_t i = start; i < start + n; ++i) {
      const Vec3 uvw = (corners[i] - low) / size;
      mesh.vertices.push_back(
          {corners[i], normal, {uvw.x, lies ? uvw.z : uvw.y}, PackColor(colors[i]), joint});
    }
    for (uint32_t i = 1; i + 1 < n; ++i)
      mesh.indices.insert(mesh.indices.end(), {first, first + i, first + i + 1});
  });
}
MeshRef Shape::ToMesh() const {
  auto mesh = std::make_shared<Mesh>();
  AddTo(*mesh);
  mesh->parts = {{0, static_cast<uint32_t>(mesh->indices.size())}};
  mesh->Changed();
  return mesh;
}

// ---- the builders

Shape Shapes::Box(Vec3 size, float bevel) {
  const Vec3 h = size * 0.5f;
  const float b = std::min({bevel, h.x, h.y, h.z});
  // Each corner of the box is three points, each drawn in from the two faces beside its own.
  const auto corner = [&](int i, int face) {
    const Vec3 sign(i & 1 ? 1 : -1, i & 2 ? 1 : -1, i & 4 ? 1 : -1);
    Vec3 p = h - Vec3(b);
    p[face] = h[face];
    return p * sign;
  };
  Shape s;
  for (int face = 0; face < 3; ++face) {
    const int u = 1 << (face + 1) % 3, v = 1 << (face + 2) % 3;
    for (const int side : {0, 1 << face})
      Face(s, {corner(side, face), corner(side | u, face), corner(side | u | v, face),
               corner(side | v, face)});
    if (b <= 0) continue;
    // The edges along this axis join the two other faces.
    const int f = (face + 1) % 3, g = (face + 2) % 3;
    for (const int edge : {0, u, v, u | v})
      Face(s, {corner(edge, f), corner(edge, g), corner(edge | 1 << face, g),
               corner(edge | 1 << face, f)});
  }
  if (b > 0)
    for (int i = 0; i < 8; ++i) Face(s, {corner(i, 0), corner(i, 1), corner(i, 2)});
  return FaceOutward(s);
}

Shape Shapes::Ball(Vec3 size, int detail) {
  static const std::array<std::vector<Vec3>, 4> balls = [] {
    const float g = 1.618034f;
    const Vec3 p[] = {{-1, g, 0},  {1, g, 0},  {-1, -g, 0}, {1, -g, 0}, {0, -1, g},  {0, 1, g},
                      {0, -1, -g}, {0, 1, -g}, {g, 0, -1},  {g, 0, 1},  {-g, 0, -1}, {-g, 0, 1}};
    const int faces[] = {0, 11, 5,  0, 5,  1, 0, 1, 7, 0, 7,  10, 0, 10, 11, 1, 5, 9, 5, 11,
                         4, 11, 10, 2, 10, 7, 6, 7, 1, 8, 3,  9,  4, 3,  4,  2, 3, 2, 6, 3,
                         6, 8,  3,  8, 9,  4, 9, 5, 2, 4, 11, 6,  2, 10, 8,  6, 7, 9, 8, 1};
    std::array<std::vector<Vec3>, 4> all;
    for (const float x : {-1.0f, 1.0f})
      for (const float y : {-1.0f, 1.0f})
        for (const float z : {-1.0f, 1.0f})
          all[0].insert(all[0].end(), {{x, 0, 0}, {0, y, 0}, {0, 0, z}});
    for (const int f : faces) all[1].push_back(glm::normalize(p[f]));
    for (size_t d = 2; d < 4; ++d)
      for (size_t i = 0; i < all[d - 1].size(); i += 3) {
        const Vec3 a = all[d - 1][i], b = all[d - 1][i + 1], c = all[d - 1][i + 2];
        const Vec3 ab = glm::normalize(a + b), bc = glm::normalize(b + c),
                   ca = glm::normalize(c + a);
        all[d].insert(all[d].end(), {a, ab, ca, ab, b, bc, ca, bc, c, ab, bc, ca});
      }
    return all;
  }();
  Shape s;
  for (const Vec3 p : balls[static_cast<size_t>(Clamp(detail, -1, 2) + 1)])
    s.corners.push_back(p * size * 0.5f);
  s.colors.resize(s.corners.size());
  s.faces.assign(s.corners.size() / 3, 3);
  return FaceOutward(s);
}

Shape Shapes::Cylinder(Vec3 size, int sides) {
  return Cone(0.5f, 0.5f, 1, sides).Place(Vec3(0), Vec3(0), size);
}
Shape Shapes::Cone(float bottom, float top, float height, int sides) {
  return Sweep({{{0, -height / 2, 0}, Vec2(bottom)}, {{0, height / 2, 0}, Vec2(top)}},
               std::max(3, sides));
}

Shape Shapes::Wedge(Vec3 size) {
  const Vec3 h = size * 0.5f;
  return Prism({{-h.z, -h.y}, {h.z, -h.y}, {-h.z, h.y}}, size.x).Place(Vec3(0), {0, -90, 0});
}

Shape Shapes::Plane(Vec2 size, int cells) {
  Shape s;
  const auto at = [&](int x, int z) {
    const Vec2 p = (Vec2(x, z) / static_cast<float>(cells) - 0.5f) * size;
    return Vec3(p.x, 0, p.y);
  };
  for (int x = 0; x < cells; ++x)
    for (int z = 0; z < cells; ++z)
      Face(s, {at(x, z), at(x, z + 1), at(x + 1, z + 1), at(x + 1, z)});
  return s;
}

Shape Shapes::Disc(Vec2 size, int sides, float open) {
  Shape s;
  const auto at = [&](int i) {
    const float a = 2 * kPi * (static_cast<float>(i) + 0.5f) / static_cast<float>(sides);
    return Vec3(std::sin(a) * size.x / 2, 0, std::cos(a) * size.y / 2);
  };
  for (int i = 0; i < sides; ++i)
    if (open > 0)
      Face(s, {at(i) * open, at(i), at(i + 1), at(i + 1) * open});
    else
      Face(s, {Vec3(0), at(i), at(i + 1)});
  return s;
}

Shape Shapes::Ring(Vec2 size, float width, float height, int sides) {
  Shape s;
  const auto at = [&](int i, bool outer, bool upper) {
    const float a = 2 * kPi * static_cast<float>(i) / static_cast<float>(sides);
    const Vec2 radius = size * 0.5f - (outer ? 0 : width);
    return Vec3(std::sin(a) * radius.x, upper ? height / 2 : -height / 2, std::cos(a) * radius.y);
  };
  for (int i = 0; i < sides; ++i) {
    const int j = i + 1;
    Face(s, {at(i, true, true), at(j, true, true), at(j, false, true), at(i, false, true)});
    Face(s, {at(i, true, false), at(j, true, false), at(j, true, true), at(i, true, true)});
    Face(s, {at(i, false, true), at(j, false, true), at(j, false, false), at(i, false, false)});
    Face(s, {at(i, false, false), at(j, false, false), at(j, true, false), at(i, true, false)});
  }
  return s;
}

Shape Shapes::Prism(const std::vector<Vec2>& outline, float depth) {
  const auto cross = [](Vec2 a, Vec2 b) { return a.x * b.y - a.y * b.x; };
  float area = 0;
  for (size_t i = 0; i < outline.size(); ++i)
    area += cross(outline[i], outline[(i + 1) % outline.size()]);
  std::vector<Vec2> rest(outline);
  if (area < 0) std::reverse(rest.begin(), rest.end());

  Shape s;
  const float z = depth / 2;
  for (size_t i = 0; i < rest.size(); ++i) {
    const Vec2 a = rest[i], b = rest[(i + 1) % rest.size()];
    Face(s, {{a, -z}, {b, -z}, {b, z}, {a, z}});
  }
  // The ends: corners are cut off one by one, where nothing of the outline lies inside.
  while (rest.size() >= 3) {
    const size_t n = rest.size();
    size_t ear = n;
    for (size_t i = 0; i < n && ear == n; ++i) {
      const Vec2 a = rest[(i + n - 1) % n], b = rest[i], c = rest[(i + 1) % n];
      if (cross(b - a, c - b) <= 0) continue;
      const bool free = std::none_of(rest.begin(), rest.end(), [&](Vec2 p) {
        return p != a && p != b && p != c && cross(b - a, p - a) >= 0 && cross(c - b, p - b) >= 0 &&
               cross(a - c, p - c) >= 0;
      });
      if (free) ear = i;
    }
    if (ear == n) break;  // crosses itself, or only a line is left
    const Vec2 a = rest[(ear + n - 1) % n], b = rest[ear], c = rest[(ear + 1) % n];
    Face(s, {{a, z}, {b, z}, {c, z}});
    Face(s, {{a, -z}, {c, -z}, {b, -z}});
    rest.erase(rest.begin() + static_cast<std::ptrdiff_t>(ear));
  }
  return s;
}

Shape Shapes::Star(int points, float outer, float inner, float depth) {
  std::vector<Vec2> outline;
  for (int i = 0; i < points * 2; ++i) {
    const float a = kPi * static_cast<float>(i) / static_cast<float>(points),
                r = i % 2 ? inner : outer;
    outline.push_back({std::sin(a) * r, std::cos(a) * r});
  }
  return Prism(outline, depth);
}

Shape Shapes::Sweep(std::vector<Stop> stops, int sides, int smooth, float missed) {
  Shape s;
  if (stops.size() < 2) return s;
  if (smooth > 0) {
    std::vector<Stop> more;
    for (size_t i = 0; i + 1 < stops.size(); ++i) {
      const Stop &b = stops[i], &c = stops[i + 1];
      const Stop a = i > 0 ? stops[i - 1] : Stop{b.position * 2.0f - c.position, b.radius};
      const Stop d =
          i + 2 < stops.size() ? stops[i + 2] : Stop{c.position * 2.0f - b.position, c.radius};
      for (int k = 0; k <= smooth; ++k) {
        const float t = static_cast<float>(k) / static_cast<float>(smooth + 1);
        more.push_back({Spline(a.position, b.position, c.position, d.position, t),
                        glm::max(Vec2(0), Spline(a.radius, b.radius, c.radius, d.radius, t))});
      }
    }
    more.push_back(stops.back());
    stops = std::move(more);
  }
  if (missed > 0) Straighten(stops, missed);
  const size_t n = stops.size();
  Vec3 right(1, 0, 0);
  std::vector<Vec3> before, ring(static_cast<size_t>(sides) + 1);
  for (size_t i = 0; i < n; ++i) {
    const Vec3 along =
        NormalizeSafe(stops[std::min(i + 1, n - 1)].position - stops[i > 0 ? i - 1 : 0].position);
    right -= along * glm::dot(right, along);
    right = glm::length(right) > 1e-3f ? glm::normalize(right)
                                       : NormalizeSafe(glm::cross(Vec3(0, 1, 0), along));
    const Vec3 up = glm::cross(along, right);
    for (size_t k = 0; k < ring.size(); ++k) {
      const float a = 2 * kPi * (static_cast<float>(k) + 0.5f) / static_cast<float>(sides);
      ring[k] = stops[i].position + right * (std::cos(a) * stops[i].radius.x) +
                up * (std::sin(a) * stops[i].radius.y);
    }
    for (size_t k = 0; i > 0 && k + 1 < ring.size(); ++k)
      Face(s, {before[k], before[k + 1], ring[k + 1], ring[k]});
    if (i == 0) Face(s, std::vector<Vec3>(ring.rbegin(), ring.rend()));
    if (i == n - 1) Face(s, ring);
    before = ring;
  }
  return s;
}

}  // namespace engine
