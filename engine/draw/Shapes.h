#pragma once
#include <vector>

#include "engine/draw/Mesh.h"

namespace engine {

// A flat-shaded shape as loose faces, to be bent, painted and placed before it joins a mesh.
// Seen from outside, the corners of each face go clockwise.
struct Shape {
  std::vector<size_t> faces;  // how many corners each has
  std::vector<Vec3> corners;
  std::vector<Color> colors;  // one a corner

  Bounds bounds() const;
  Shape& Add(const Shape& other);
  Shape& Place(Vec3 position, Vec3 rotation = Vec3(0), Vec3 scale = Vec3(1));
  Shape& Place(const Mat4& place);  // a mirrored place turns the winding round
  Shape& OpenAbove();               // takes away the faces that look straight up
  Shape& Taper(Vec2 top);           // width and depth of the upper end, as shares of the lower
  Shape& Front(Vec2 size);  // width and height of the end ahead, as shares of the one behind
  Shape& Paint(Color c);
  Shape& Blend(Color from, Color to, Vec3 axis = {0, 1, 0});
  // Crisp stripes across an axis, between two shares of the length; faces are cut at their
  // edges.
  Shape& Bands(Color c, Vec3 axis, int count = 1, float width = 1, float from = 0, float to = 1);
  float BandWidth(Vec3 axis, int count, float width, float from, float to) const;  // of one
  Shape& Mix(Color c, float share);
  Shape& Patches(Color c, float share, int seed = 1);  // paints a share of the faces

  void AddTo(Mesh& mesh, uint32_t joint = 0) const;
  MeshRef ToMesh() const;
};

// Makes the shapes that models consist of: white, centred on their origin, y up.
class Shapes {
 public:
  static Shape Box(Vec3 size, float bevel = 0);
  static Shape Ball(Vec3 size, int detail = 1);  // -1 to 2: 8, 20, 80 or 320 triangles
  static Shape Cylinder(Vec3 size, int sides = 8);
  static Shape Cone(float bottomRadius, float topRadius, float height, int sides = 8);
  static Shape Wedge(Vec3 size);                 // a ramp, high behind and low ahead
  static Shape Plane(Vec2 size, int cells = 1);  // faces up
  // Faces up. `open`: the share of a hole in its middle.
  static Shape Disc(Vec2 size, int sides = 12, float open = 0);
  static Shape Ring(Vec2 size, float width, float height, int sides = 12);  // lies flat
  static Shape Prism(const std::vector<Vec2>& outline, float depth);        // along z
  static Shape Star(int points, float outerRadius, float innerRadius, float depth);
  struct Stop {
    Vec3 position;
    Vec2 radius;  // sideways and upright
  };
  // A tube through some points: tails, trunks, horns, necks, bodies. `smooth` adds rings between;
  // those that change its form by less than `missed` are left out.
  static Shape Sweep(std::vector<Stop> stops, int sides = 6, int smooth = 0, float missed = 0);
};

}  // namespace engine
