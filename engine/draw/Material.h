#pragma once
#include <map>
#include <memory>
#include <string>

#include "engine/core/Math.h"
#include "engine/core/Names.h"
#include "engine/draw/Texture.h"

namespace engine {

NAMED_ENUM(ShaderKind, Lit, Unlit, Transparent, Additive, Ui, Sky, Shadow)

// Values that a material or a single renderer sets by name: "_Color", "_EmissionColor",
// "_MainTex_ST" (scale x, y and offset x, y of the texture) and whatever a shader names.
using ShaderValues = std::map<std::string, Vec4>;

// How a surface looks. Shared between renderers; a renderer can get a copy of its own.
class Material {
 public:
  // "*.material.json"; null if missing.
  static std::shared_ptr<Material> Load(const std::string& path);
  static std::shared_ptr<Material> Make(ShaderKind shader, Color color = Color::White());
  static const std::shared_ptr<Material>& Plain();  // of all that have none
  std::shared_ptr<Material> Copy() const;
  static void DropUnused();

  std::string name;
  ShaderKind shader = ShaderKind::Lit;
  std::map<std::string, TextureRef> textures;  // "_MainTex"
  ShaderValues values;
  bool bothSides = false;
  bool fog = true;  // fades into the distance
  int queue = 0;    // higher ones are drawn later

  Color GetColor(const std::string& name = "_Color") const;
  void SetColor(const std::string& name, Color c) { values[name] = c.AsVec(); }
  void SetTexture(TextureRef t) { textures["_MainTex"] = std::move(t); }
  const TextureRef* MainTexture() const;  // null: it has none
  bool isPlain() const;                   // but for its colour
};
const Vec4* FindValue(const ShaderValues* values, const std::string& name);  // null if missing
using MaterialRef = std::shared_ptr<Material>;
template <>
struct Field<MaterialRef> {
  // A path, or the values themselves.
  static void Read(MaterialRef& v, const Json& j, const ReadContext& context);
};

}  // namespace engine
