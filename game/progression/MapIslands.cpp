// The islands of the airship's maps, out of UpgradeMaps/islands.table.json: "UpgradeMaps/islands/
// Savannah" is an object template, "UpgradeMaps/pictures/Savannah" a picture of it. The same of
// single things: "UpgradeMaps/things/Savannah/Baobab", "UpgradeMaps/thingPictures/Savannah/Baobab".
#include <nlohmann/json.hpp>

#include "engine/app/DataCheck.h"
#include "engine/core/Assets.h"
#include "engine/core/Log.h"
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

const Json& IslandTable() {
  static const Json table = Assets::ReadJson("UpgradeMaps/islands.table").value_or(Json::object());
  return table;
}
Json ZoneColors(const std::string& area) {
  return ColorsOf(
      CourseTables::World(area)["zones"][IslandTable()[area].value("zone", 0)]["palette"]);
}

std::optional<Json> MakeThing(const std::string& path) {
  const size_t end = path.rfind('/'), start = path.rfind('/', end - 1) + 1;
  const std::string area = path.substr(start, end - start), name = path.substr(end + 1);
  if (!IslandTable().contains(area)) return std::nullopt;
  const Json& own = IslandTable()[area].value("pieces", Json::object());
  const Json* course = own.contains(name) ? nullptr : CourseTables::Thing(area, name);
  if (!course && !own.contains(name)) return std::nullopt;
  Json thing;
  thing["components"]["ModelRenderer"]["model"] = {
      {"rigid", true},
      {"colors", course ? ZoneColors(area) : Json::object()},
      {"shapes", course ? course->value("shapes", Json::array()) : own[name]}};
  return thing;
}

std::optional<Json> MakeIsland(const std::string& path) {
  const std::string area = path.substr(path.rfind('/') + 1);
  if (!IslandTable().contains(area)) return std::nullopt;
  const Json& row = IslandTable()[area];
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
  const Json colors = ZoneColors(area);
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

void CheckThings() {
  for (const auto& [area, row] : IslandTable().items())
    for (const Json& place : row.value("things", Json::array()))
      if (!CourseTables::Thing(area, place[0]))
        Log::Error("UpgradeMaps/islands.table: {}: there is no thing {}", area, place[0].dump());
}

[[maybe_unused]] const bool makesIslands = [] {
  Templates::AddMaker("UpgradeMaps/islands/", MakeIsland);
  Templates::AddMaker("UpgradeMaps/things/", MakeThing);
  SpriteRecipe::AddMaker("UpgradeMaps/thingPictures/", [](const std::string& path) {
    const std::string thing =
        "UpgradeMaps/things" + path.substr(path.find('/', path.find('/') + 1));
    Json picture = {{"size", {260, 260}}};
    picture["layers"] = {{{"model", thing}, {"view", {16, 25}}, {"size", {120, 120}}}};
    return std::optional(picture);
  });
  SpriteRecipe::AddMaker("UpgradeMaps/pictures/", [](const std::string& path) {
    const std::string island = "UpgradeMaps/islands/" + path.substr(path.rfind('/') + 1);
    Json picture = {{"size", {690, 560}}};
    picture["layers"] = {{{"model", island}, {"view", {38, 0}}}};
    return std::optional(picture);
  });
  return DataCheck::AddCheck("islands of the maps", CheckThings);
}();

}  // namespace
}  // namespace game
