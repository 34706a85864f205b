#pragma once
#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "engine/core/Fields.h"
#include "engine/draw/Shapes.h"

namespace engine {

// How closely a shape is made.
struct Finish {
  float missed = 0;    // nobody sees what is smaller, in the shape's own metres
  bool marked = true;  // with colours, bands and patches
};

struct Numbers {  // in data: one number, or a list
  std::vector<float> list;
  bool operator==(const Numbers&) const = default;
};
struct Axis {  // in data: "x", "y", "z" or a direction
  Vec3 direction{0, 1, 0};
  bool operator==(const Axis&) const = default;
};
struct Roundness {  // of a ball, in data: 0, 1 or 2; each has four times as many faces
  int steps = 1;
  bool operator==(const Roundness&) const = default;
};
ENGINE_PLAIN_FIELD(Numbers);
ENGINE_PLAIN_FIELD(Axis);
ENGINE_PLAIN_FIELD(Roundness);

// Stripes, or one crisp part, in another colour.
struct BandData {
  std::string color;
  Axis axis;
  int count = 1;
  float width = 1, from = 0, to = 1;  // shares
  bool operator==(const BandData&) const = default;
};
RECORD(BandData, color, axis, count, width, from, to)
struct PatchData {
  std::string color;
  float share = 0.4f;  // of the faces
  int seed = 1;
  bool operator==(const PatchData&) const = default;
};
RECORD(PatchData, color, share, seed)

// One shape as it stands in data: its kind with its size, then what is done to it.
//   { "box": [1, 0.6, 2], "bevel": 0.1, "color": "fur", "position": [0, 1, 0], "mirror": true }
struct ShapeData {
  Numbers box, ball, cylinder, cone, wedge;  // [width, height, depth], or one number for all
  Numbers plane;                             // [width, depth]
  Numbers disc;                              // the same, and the share left open in its middle
  Numbers ring;                              // [width, depth, width of the band, height]
  Numbers star;                              // [outer diameter, inner diameter, depth]
  std::vector<Vec2> prism;                   // outline, pulled along z by `depth`
  std::vector<std::vector<Vec3>> faces;      // loose ones, each clockwise as seen from outside
  std::vector<Numbers> sweep;  // [x, y, z, radius] or [x, y, z, radius sideways, upright]

  float bevel = 0, depth = 0.1f;
  int sides = 0;  // of round shapes; points of a star
  Roundness detail;
  int smooth = 0;  // rings that a sweep adds between its points
  int cells = 1;   // of a plane
  Numbers taper;   // width and depth of the upper end, as shares
  Numbers front;   // width and height of the end ahead, as shares

  std::string color, color2;  // with color2 it blends along the axis
  Axis axis;
  std::vector<BandData> bands;
  std::vector<PatchData> patches;

  Vec3 position{0}, rotation{0}, scale{1};
  bool mirror = false;              // a second one on the other side
  bool lid = true;                  // else without the faces that look straight up
  std::vector<std::string> joints;  // each corner follows the nearest of these

  // Painted and placed, without its mirrored twin.
  Shape Make(const std::function<Color(const std::string&)>& colorNamed, Finish finish = {}) const;
  bool operator==(const ShapeData&) const = default;
};
RECORD(ShapeData, box, ball, cylinder, cone, wedge, plane, disc, ring, star, prism, faces, sweep,
       bevel, depth, sides, detail, smooth, cells, taper, front, color, color2, axis, bands,
       patches, position, rotation, scale, mirror, lid, joints)
ENGINE_PLAIN_FIELD(MeshRef);  // a list of shapes

// Many models have shapes in common: kept once.
using ShapeRef = std::shared_ptr<const ShapeData>;
ENGINE_PLAIN_FIELD(ShapeRef);

}  // namespace engine
