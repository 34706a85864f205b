#include "engine/draw/Material.h"

#include <fmt/format.h>

#include <algorithm>
#include <nlohmann/json.hpp>
#include <vector>

#include "engine/app/DataCheck.h"
#include "engine/core/Assets.h"
#include "engine/core/Fields.h"

namespace engine {
namespace {

std::map<std::string, MaterialRef>& Cache() {
  static std::map<std::string, MaterialRef> cache;
  return cache;
}

void ReadMaterial(Material& m, const Json& data, const ReadContext& context) {
  Json color, emission, values;
  TextureRef texture;
  ReadFields(data, context, [&](FieldVisitor& visit) {
    visit("shader", m.shader);
    visit("color", color);
    visit("emission", emission);
    visit("texture", texture);
    visit("textures", m.textures);
    visit("values", values);
    visit("bothSides", m.bothSides);
    visit("fog", m.fog);
    visit("queue", m.queue);
  });
  const auto readColor = [&](const char* name, const Json& j) {
    if (j.is_null()) return;
    Color c;
    Field<Color>::Read(c, j, context);
    m.SetColor(name, c);
  };
  readColor("_Color", color);
  readColor("_EmissionColor", emission);
  if (texture) m.SetTexture(texture);
  if (values.is_null()) return;
  static const std::vector<std::string> kNames = {"_Color",    "_EmissionColor", "_MainTex_ST",
                                                  "_TopColor", "_HorizonColor",  "_BottomColor"};
  // Each is a colour or four numbers.
  ForMembers(values, context, [&](const std::string& name, const Json& j) {
    if (std::find(kNames.begin(), kNames.end(), name) == kNames.end())
      context.Error(fmt::format("no shader has a \"{}\"{}", name, DidYouMean(name, kNames)));
    readColor(name.c_str(), j);
  });
}

[[maybe_unused]] const bool materialsChecked =
    DataCheck::AddFiles(".material.json", [](const std::string& path) { Material::Load(path); });

}  // namespace

std::shared_ptr<Material> Material::Load(const std::string& path) {
  if (const auto it = Cache().find(path); it != Cache().end()) return it->second;
  if (Assets::FindFile(path, {".material.json"}).empty()) return nullptr;
  auto m = std::make_shared<Material>();
  m->name = path.substr(path.rfind('/') + 1);
  if (const auto data = Assets::ReadJson(path + ".material"))
    ReadMaterial(*m, *data, ReadContext(nullptr, nullptr, path + ".material.json", ""));
  return Cache()[path] = m;
}

std::shared_ptr<Material> Material::Make(ShaderKind shader, Color color) {
  auto m = std::make_shared<Material>();
  m->name = ToString(shader);
  m->shader = shader;
  if (color != Color::White()) m->SetColor("_Color", color);
  return m;
}

const std::shared_ptr<Material>& Material::Plain() {
  static const MaterialRef plain = Make(ShaderKind::Lit);
  return plain;
}

std::shared_ptr<Material> Material::Copy() const { return std::make_shared<Material>(*this); }

const TextureRef* Material::MainTexture() const {
  static const std::string kMain = "_MainTex";
  const auto it = textures.find(kMain);
  return it != textures.end() && it->second ? &it->second : nullptr;
}

bool Material::isPlain() const {
  return shader == ShaderKind::Lit && textures.empty() && !bothSides && fog && queue == 0 &&
         std::ranges::all_of(values, [](const auto& v) { return v.first == "_Color"; });
}

const Vec4* FindValue(const ShaderValues* values, const std::string& name) {
  if (!values || values->empty()) return nullptr;
  const auto it = values->find(name);
  return it == values->end() ? nullptr : &it->second;
}

Color Material::GetColor(const std::string& name) const {
  const auto it = values.find(name);
  if (it == values.end()) return name == "_EmissionColor" ? Color::Black() : Color::White();
  return {it->second.x, it->second.y, it->second.z, it->second.w};
}

void Material::DropUnused() {
  std::erase_if(Cache(), [](const auto& entry) { return entry.second.use_count() == 1; });
}

void Field<MaterialRef>::Read(MaterialRef& v, const Json& j, const ReadContext& context) {
  if (j.is_object()) {
    v = std::make_shared<Material>();
    ReadMaterial(*v, j, context);
    return;
  }
  std::string path;
  Field<std::string>::Read(path, j, context);
  if (path.empty()) return;
  v = Material::Load(path);
  if (!v) context.Error("there is " + Assets::Missing("material", path, ".material.json"));
}

}  // namespace engine
