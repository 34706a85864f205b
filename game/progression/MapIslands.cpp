// The islands of the airship's maps, out of UpgradeMaps/islands.table.json: "UpgradeMaps/islands/
// Savannah" is an object template, "UpgradeMaps/pictures/Savannah" a picture of it.
#include <nlohmann/json.hpp>

#include "engine/core/Assets.h"
#include "engine/core/Math.h"
#include "engine/draw/SpriteRecipe.h"
#include "engine/scene/Templates.h"
#include "game/course/CourseTables.h"

namespace game {
namespace {

// Shapes name their colours as in the course: "leaf", a little darker with "-", more with "--".
Json ColorsOf(const Json& palette) {
  Json colors = Json::object();
  for (const auto& [name, value] : palette.items()) {
    float light = 1;
    for (const char* shade : {"", "-", "--"}) {
      const Color c = ReadHexColor(value.get<std::string>().substr(1)).value_or(Color());
      const auto part = [&](float v) { return static_cast<int>(v * light * 255); };
      colors[name + shade] = fmt::format("#{:02x}{:02x}{:02x}", part(c.r), part(c.g), part(c.b));
      light -= 0.11f;
    }
  }
  return colors;
}

std::optional<Json> MakeIsland(const std::string& path) {
  const std::string area = path.substr(path.rfind('/') + 1);
  static const Json table = Assets::ReadJson("UpgradeMaps/islands.table").value_or(Json());
  if (!table.contains(area)) return std::nullopt;
  const Json& row = table[area];
  Json island;
  island["components"]["ModelRenderer"] = {{"model", "UpgradeMaps/islands/ground"},
                                           {"colors", row["ground"]}};
  const auto add = [&](const std::string& name, const Json& shapes, const Json& colors) {
    Json thing = {{"name", name}};
    thing["components"]["ModelRenderer"]["model"] = {
        {"rigid", true}, {"colors", colors}, {"shapes", shapes}};
    island["children"].push_back(std::move(thing));
    return &island["children"].back();
  };
  if (row.contains("shapes")) add("Own", row["shapes"], Json::object());
  if (!row.contains("things")) return island;
  const Json colors = ColorsOf(CourseTables::World(area)["zones"][row.value("zone", 0)]["palette"]);
  for (const Json& place : row["things"]) {
    const Json* thing = CourseTables::Thing(area, place[0]);
    if (!thing) continue;
    Json& made = *add(place[0], thing->value("shapes", Json::array()), colors);
    made["position"] = {-place[1].get<float>(), 0,
                        -place[2].get<float>()};  // the eye looks along -z
    made["rotation"] = {0, place[3], 0};
    made["scale"] = place[4];
  }
  return island;
}

[[maybe_unused]] const bool makesIslands = [] {
  Templates::AddMaker("UpgradeMaps/islands/", MakeIsland);
  SpriteRecipe::AddMaker("UpgradeMaps/pictures/", [](const std::string& path) {
    const std::string island = "UpgradeMaps/islands/" + path.substr(path.rfind('/') + 1);
    Json picture = {{"size", {690, 560}}};
    picture["layers"] = {{{"model", island}, {"view", {38, 0}}}};
    return std::optional(picture);
  });
  return true;
}();

}  // namespace
}  // namespace game
