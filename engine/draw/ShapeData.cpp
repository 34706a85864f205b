#include "engine/draw/ShapeData.h"

#include <nlohmann/json.hpp>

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

static float At(const Numbers& n, size_t i, float missing) {
  return n.list.size() == 1 ? n.list[0] : i < n.list.size() ? n.list[i] : missing;
}
static Vec3 Size(const Numbers& n) { return {At(n, 0, 1), At(n, 1, 1), At(n, 2, 1)}; }

Shape ShapeData::Make(const std::function<Color(const std::string&)>& colorNamed,
                      Detail finish) const {
  const bool coarse = finish != Detail::Full;
  const auto has = [](const Numbers& n) { return !n.list.empty(); };
  const auto fewer = [&](int count) { return coarse ? std::max(4, count * 2 / 3) : count; };
  const int round = fewer(sides > 2 ? sides : 8);
  Shape s;
  if (has(box)) s.Add(Shapes::Box(Size(box), coarse ? 0 : bevel));
  if (has(ball)) s.Add(Shapes::Ball(Size(ball), coarse ? detail - 1 : detail));
  if (has(cylinder)) s.Add(Shapes::Cylinder(Size(cylinder), round));
  if (has(cone)) s.Add(Shapes::Cone(0.5f, 0, 1, round).Place(Vec3(0), Vec3(0), Size(cone)));
  if (has(wedge)) s.Add(Shapes::Wedge(Size(wedge)));
  if (has(plane)) s.Add(Shapes::Plane(Vec2(Size(plane)), std::max(1, cells)));
  if (has(disc)) s.Add(Shapes::Disc(Vec2(Size(disc)), round));
  if (has(ring)) {
    const float width = ring.list.size() > 2 ? ring.list[2] : 0.1f;
    s.Add(
        Shapes::Ring(Vec2(Size(ring)), width, ring.list.size() > 3 ? ring.list[3] : width, round));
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
    const int all = sides > 2 ? sides : 6, left = fewer(all);
    // With fewer sides it must not look thinner.
    const float wider =
        std::cos(kPi / static_cast<float>(all)) / std::cos(kPi / static_cast<float>(left));
    std::vector<Shapes::Stop> stops;
    for (const Numbers& n : sweep) {
      const float radius = n.list.size() > 3 ? n.list[3] : 0.1f;
      stops.push_back({{At(n, 0, 0), At(n, 1, 0), At(n, 2, 0)},
                       Vec2(radius, n.list.size() > 4 ? n.list[4] : radius) * wider});
    }
    s.Add(Shapes::Sweep(stops, left, coarse ? smooth / 2 : smooth));
  }
  if (has(taper)) s.Taper({At(taper, 0, 1), At(taper, 1, 1)});
  if (has(front)) s.Front({At(front, 0, 1), At(front, 1, 1)});

  if (finish == Detail::Shade) return s.Place(position, rotation, scale);
  if (!color.empty()) s.Paint(colorNamed(color));
  if (!color2.empty()) s.Blend(colorNamed(color), colorNamed(color2), axis.direction);
  for (const PatchData& p : patches) s.Patches(colorNamed(p.color), p.share, p.seed);
  for (const BandData& b : bands)
    s.Bands(colorNamed(b.color), b.axis.direction, b.count, b.width, b.from, b.to);
  return s.Place(position, rotation, scale);
}

}  // namespace engine
