#pragma once
#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Makers.h"
#include "engine/draw/Mesh.h"
#include "engine/draw/ShapeData.h"

namespace engine {

// From Coarse to Tiny ever fewer faces, for ever farther away. Shades: without markings, for what
// casts a shadow.
enum class Detail { Full, Coarse, Far, Distant, Tiny, Shade, FarShade };

using ModelColors = std::map<std::string, Color>;

// A body made of shapes on a tree of named joints, "*.model.json" below assets/:
//
//   { "colors": { "fur": "#f4f1e8", "mane": "#2b2b33" },
//     "joints": {
//       "Ctrl_MAIN": { "position": [0, 1, 0],
//         "shapes": [ { "ball": [0.7, 0.7, 1.4], "color": "fur" } ],
//         "joints": { "leg": { "position": [0.2, -0.2, 0.5], "mirror": true, "shapes": [...] } } }
//         } }
//
// A colour like "#ffb020 glow" shines by itself, also in the shade. "mirror" makes a joint twice,
// as "leg_L" and "leg_R", with all that hangs on it. "shapes" beside "joints" at the top belong to
// the object that carries the model. "rigid": true keeps the joints
// as mere groups: no objects are made for them. "base" names a model that this one changes: members
// with the same name are laid over each other, null takes one away, "moreShapes" adds to a list.
class Model {
 public:
  struct Joint {
    std::string name;
    int parent = -1;
    Vec3 position{0};
    Vec3 rotation{0};  // degrees
    Vec3 scale{1};
  };

  static std::shared_ptr<Model> Load(const std::string& path);  // null if missing; says so once
  static std::shared_ptr<Model> Build(const Json& data, const std::string& name = "model");
  // Makes models for all paths that begin with a prefix, from rows of a table for example.
  static void AddMaker(const std::string& prefix, Makers::Maker maker);
  static Json Written(const std::string& path);  // with all that it builds on laid together

  const std::string& name() const { return name_; }
  const std::vector<Joint>& joints() const { return joints_; }  // the first is the carrying object
  bool rigid() const { return rigid_ || joints_.size() == 1; }
  int JointNamed(std::string_view name) const;  // -1 if missing
  const ModelColors& colors() const { return colors_; }
  bool HasColor(const std::string& name) const { return colors_.contains(name); }
  // The same one for the same colours; those not given are the model's own. `missed`: by
  // how many metres it may be off besides.
  MeshRef MeshIn(const ModelColors& colors, Detail detail = Detail::Full, float missed = 0);
  // Of what each joint carries, in its own space; known once there is a mesh.
  const std::vector<Bounds>& jointBounds() const { return jointBounds_; }
  // The joints as children of an object template; `scale` is applied to the topmost ones.
  Json JointTree(float scale) const;

 private:
  struct Side {
    std::string ending;
    bool mirrored = false;
  };
  struct Piece {
    int joint;
    Side side;
    ShapeRef shape;
  };
  void ReadJoints(const Json& joints, int parent, const Side& side, const ReadContext& context);
  void Measure(const Mesh& mesh);
  Finish FinishOf(const Piece& piece, Detail detail, float missed) const;
  void AddBent(Shape shape, const Piece& piece, Mesh& mesh) const;

  std::string name_;
  std::vector<Joint> joints_;
  std::vector<Mat4> places_;  // of the joints at rest, in the model's space
  std::vector<Piece> pieces_;
  ModelColors colors_;
  bool rigid_ = false;
  std::vector<Bounds> jointBounds_;
  Bounds restBounds_;
  std::map<std::string, std::weak_ptr<Mesh>> meshes_;
};
using ModelRef = std::shared_ptr<Model>;
template <>
struct Field<ModelRef> {
  static void Read(ModelRef& v, const Json& j,
                   const ReadContext& context);  // a path, or the model itself
};

}  // namespace engine
