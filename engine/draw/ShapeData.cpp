#include "engine/draw/ShapeData.h"

#include <nlohmann/json.hpp>
#include <unordered_map>

namespace engine {

void Field<Numbers>::Read(Numbers& v, const Json& j, const ReadContext& context) {
  if (j.is_number())
    v.list = {j.get<float>()};
  else
    Field<std::vector<float>>::Read(v.list, j, context);
}
void Field<Axis>::Read(Axis& v, const Json& j, const ReadContext& context) {
  if (j == "x" || j == "y" || j == "z")
    v.direction = {j == "x", j == "y", j == "z"};
  else
    Field<Vec3>::Read(v.direction, j, context);
}

void Field<MeshRef>::Read(MeshRef& v, const Json& j, const ReadContext& context) {
  std::vector<ShapeData> shapes;
  Field<std::vector<ShapeData>>::Read(shapes, j, context);
  Shape all;
  for (const ShapeData& s : shapes)
    all.Add(s.Make([&](const std::string& name) {
      Color c;
      Field<Color>::Read(c, name, context);
      return c;
    }));
  v = all.ToMesh();
}

void Field<ShapeRef>::Read(ShapeRef& v, const Json& j, const ReadContext& context) {
  static std::unordered_map<size_t, ShapeRef> known;
  constexpr size_t kMore = 2000;
  static size_t most = kMore;
  if (known.size() >= most) {
    std::erase_if(known, [](const auto& shape) { return shape.second.use_count() == 1; });
    most = known.size() + kMore;
  }
  ShapeData shape;
  Field<ShapeData>::Read(shape, j, context);
  ShapeRef& same = known[std::hash<Json>()(j)];
  if (!same || *same != shape) same = std::make_shared<const ShapeData>(std::move(shape));
  v = same;
}

static float At(const Numbers& n, size_t i, float missing) {
  return n.list.size() == 1 ? n.list[0] : i < n.list.size() ? n.list[i] : missing;
}
static Vec3 Size(const Numbers& n) { return {At(n, 0, 1), At(n, 1, 1), At(n, 2, 1)}; }

// How many sides something round keeps when nobody sees how far it is off.
static int Sides(int wanted, float radius, float missed) {
  if (missed <= 0) return wanted;
  const float half = std::acos(std::max(1 - missed / std::max(radius, missed), 0.5f));
  return std::min(wanted, static_cast<int>(std::ceil(kPi / half)));
}

// How far a ball's faces lie below the round one, with each step, as shares of the radius.
constexpr float kOff[] = {0.42f, 0.2f, 0.06f};

void Field<Roundness>::Read(Roundness& v, const Json& j, const ReadContext& context) {
  constexpr int kMost = std::size(kOff) - 1;
  int steps = v.steps;
  Field<int>::Read(steps, j, context);
  if (steps == Clamp(steps, 0, kMost))
    v.steps = steps;
  else
    context.Error(fmt::format("expected 0 to {}, found {}", kMost, steps));
}

static int BallDetail(int wanted, Vec3 size, float missed) {
  const float radius = std::max({size.x, size.y, size.z}) / 2;
  int detail = -1;
  while (detail < wanted && kOff[detail + 1] * radius > missed) ++detail;
  return detail;
}

Shape ShapeData::Make(const std::function<Color(const std::string&)>& colorNamed,
                      Finish finish) const {
  const float missed = finish.missed;
  const auto has = [](const Numbers& n) { return !n.list.empty(); };
  const auto round = [&](const Numbers& size) {
    const float widest = std::max({At(size, 0, 1), At(size, 1, 1), At(size, 2, 0)});
    return Sides(sides > 2 ? sides : 8, widest / 2, missed);
  };
  Shape s;
  constexpr float kBevelSeen = 0.3f;
  if (has(box)) s.Add(Shapes::Box(Size(box), bevel * kBevelSeen > missed ? bevel : 0));
  if (has(ball)) s.Add(Shapes::Ball(Size(ball), BallDetail(detail.steps, Size(ball), missed)));
  if (has(cylinder)) s.Add(Shapes::Cylinder(Size(cylinder), round(cylinder)));
  if (has(cone)) s.Add(Shapes::Cone(0.5f, 0, 1, round(cone)).Place(Vec3(0), Vec3(0), Size(cone)));
  if (has(wedge)) s.Add(Shapes::Wedge(Size(wedge)));
  if (has(plane)) s.Add(Shapes::Plane(Vec2(Size(plane)), std::max(1, cells)));
  if (has(disc))
    s.Add(Shapes::Disc(Vec2(Size(disc)), round(disc), disc.list.size() > 2 ? disc.list[2] : 0));
  if (has(ring)) {
    const float width = ring.list.size() > 2 ? ring.list[2] : 0.1f;
    s.Add(Shapes::Ring(Vec2(Size(ring)), width, ring.list.size() > 3 ? ring.list[3] : width,
                       round(ring)));
  }
  if (has(star)) {
    const float outer = star.list[0] / 2,
                inner = star.list.size() > 1 ? star.list[1] / 2 : outer / 2;
    s.Add(Shapes::Star(sides > 1 ? sides : 5, outer, inner,
                       star.list.size() > 2 ? star.list[2] : depth));
  }
  for (const std::vector<Vec3>& face : faces) {
    s.faces.push_back(face.size());
    s.corners.insert(s.corners.end(), face.begin(), face.end());
    s.colors.resize(s.corners.size());
  }
  if (!prism.empty()) s.Add(Shapes::Prism(prism, depth));
  if (!sweep.empty()) {
    float widest = 0;
    for (const Numbers& n : sweep) widest = std::max(widest, At(n, 3, 0.1f));
    const int all = sides > 2 ? sides : 6, left = Sides(all, widest, missed);
    // With fewer sides it must not look thinner.
    const auto way = [](int n) {
      return std::sin(kPi / static_cast<float>(n)) * static_cast<float>(n);
    };
    const float wider = way(all) / way(left);
    std::vector<Shapes::Stop> stops;
    for (const Numbers& n : sweep) {
      const float radius = n.list.size() > 3 ? n.list[3] : 0.1f;
      stops.push_back({{At(n, 0, 0), At(n, 1, 0), At(n, 2, 0)},
                       Vec2(radius, n.list.size() > 4 ? n.list[4] : radius) * wider});
    }
    // What bends needs all its rings.
    s.Add(Shapes::Sweep(stops, left, smooth, joints.empty() ? missed : 0));
  }
  if (has(taper)) s.Taper({At(taper, 0, 1), At(taper, 1, 1)});
  if (has(front)) s.Front({At(front, 0, 1), At(front, 1, 1)});

  const auto placed = [&] {
    s.Place(position, rotation, scale);
    return lid ? s : s.OpenAbove();
  };
  if (!finish.marked) return placed();
  if (!color.empty()) s.Paint(colorNamed(color));
  if (!color2.empty()) s.Blend(colorNamed(color), colorNamed(color2), axis.direction);
  for (const PatchData& p : patches) s.Patches(colorNamed(p.color), p.share, p.seed);
  for (const BandData& b : bands) {
    const Color c = colorNamed(b.color);
    // Stripes that are hardly a pixel wide become one colour, as they would to the eye.
    if (b.count > 1 && s.BandWidth(b.axis.direction, b.count, b.width, b.from, b.to) < missed / 2)
      s.Mix(c, b.width * (b.to - b.from));
    else
      s.Bands(c, b.axis.direction, b.count, b.width, b.from, b.to);
  }
  return placed();
}

}  // namespace engine
