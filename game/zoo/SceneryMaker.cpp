#include "game/zoo/SceneryMaker.h"

#include <cmath>
#include <map>
#include <utility>

#include "engine/core/Assets.h"
#include "engine/core/Log.h"
#include "engine/core/Math.h"
#include "game/Game.h"

namespace game {

const Json& SceneryMaker::Table(const std::string& name) {
  static std::map<std::string, Json> known;
  const auto [it, isNew] = known.try_emplace(name);
  if (isNew) it->second = Assets::ReadJson("zoo/" + name + ".table").value_or(Json::object());
  return it->second;
}

namespace {
std::string Darker(const std::string& hex, float share) {
  const auto color = ReadHexColor(std::string_view(hex).substr(1));
  if (!color) return hex;
  const auto part = [&](float v) { return static_cast<int>(std::lround(v * share * 255)); };
  return fmt::format("#{:02X}{:02X}{:02X}", part(color->r), part(color->g), part(color->b));
}
// Each colour also darker, with one or two "-".
Json Palette(const std::string& world, const Json& row) {
  Json colors = {{"white", "#FFF8EA"}, {"black", "#3A3540"}, {"gold", "#FFC94A"}};
  const Json& worlds = SceneryMaker::Table("worlds");
  if (const auto found = worlds.find(world); found != worlds.end())
    colors.update(found->at("colors"));
  colors["accent"] = row.value("accent", "#FF7F66");
  colors.update(row.value("colors", Json::object()));
  Json all = colors;
  for (const auto& [name, hex] : colors.items()) {
    all[name + "-"] = Darker(hex, 0.88f);
    all[name + "--"] = Darker(hex, 0.74f);
  }
  return all;
}
// Those colours that a text names.
void AddNamed(const Json& text, const Json& palette, Json& colors) {
  if (text.is_structured())
    for (const Json& part : text) AddNamed(part, palette, colors);
  else if (const auto* name = text.get_ptr<const std::string*>(); name && palette.contains(*name))
    colors[*name] = palette[*name];
}
}  // namespace

SceneryMaker::SceneryMaker(std::string world, const Json& row)
    : world_(std::move(world)), palette_(Palette(world_, row)) {}

SceneryMaker& SceneryMaker::AddShapes(const Json& shapes, Spot at, float y) {
  if (!shapes.empty())
    joints_["part" + std::to_string(joints_.size())] = {{"position", {at.x, y, at.z}},
                                                        {"rotation", {0, at.yaw, 0}},
                                                        {"scale", at.scale},
                                                        {"shapes", shapes}};
  return *this;
}
Json SceneryMaker::TakeComponents() {
  Json model = {{"rigid", true}, {"colors", Json::object()}};
  AddNamed(joints_, palette_, model["colors"]);
  model["joints"] = std::exchange(joints_, Json::object());
  return {{"ModelRenderer", {{"model", model}}}};
}

// One of the world's own things, or one that all know.
Json SceneryMaker::Shapes(const std::string& thing) const {
  const Json &worlds = Table("worlds"), &props = Table("props");
  if (const auto world = worlds.find(world_); world != worlds.end() && world->contains(thing))
    return world->at(thing);
  if (const auto prop = props.find(thing); prop != props.end()) return *prop;
  Log::Error("zoo/props.table: there is no piece \"{}\"", thing);
  return Json::array();
}

}  // namespace game
