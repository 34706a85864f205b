#include "game/zoo/EnclosureTables.h"

#include <cmath>
#include <map>
#include <nlohmann/json.hpp>
#include <string>

#include "engine/core/Assets.h"
#include "engine/core/Math.h"
#include "engine/draw/Model.h"
#include "engine/scene/Templates.h"
#include "game/run/kinds/AnimalTables.h"

namespace game {
namespace {

constexpr const char* kFile = "zoo/enclosures.table";  // for messages
constexpr float kAnimalScale = 1.35f;                  // as in animals/Animal.json

const Json& ZooTable(const std::string& name) {
  static std::map<std::string, Json> known;
  const auto [it, isNew] = known.try_emplace(name);
  if (isNew) it->second = Assets::ReadJson("zoo/" + name + ".table").value_or(Json::object());
  return it->second;
}
std::string LastPart(const std::string& path) { return path.substr(path.rfind('/') + 1); }

// ---- colours: each also darker, with one or two "-"

std::string Darker(const std::string& hex, float share) {
  const auto color = ReadHexColor(std::string_view(hex).substr(1));
  if (!color) return hex;
  const auto part = [&](float v) { return static_cast<int>(std::lround(v * share * 255)); };
  return fmt::format("#{:02X}{:02X}{:02X}", part(color->r), part(color->g), part(color->b));
}
Json Palette(const std::string& world, const std::string& accent) {
  Json colors = {{"white", "#FFF8EA"}, {"black", "#3A3540"}, {"gold", "#FFC94A"}};
  if (const auto row = ZooTable("worlds").find(world); row != ZooTable("worlds").end())
    colors.update(row->at("colors"));
  colors["accent"] = accent;
  Json all = colors;
  for (const auto& [name, hex] : colors.items()) {
    all[name + "-"] = Darker(hex, 0.88f);
    all[name + "--"] = Darker(hex, 0.74f);
  }
  return all;
}

// ---- a model out of many things, each in its place

class Scene {
 public:
  Scene(std::string world, Json palette) : world_(std::move(world)), palette_(std::move(palette)) {}

  struct Spot {
    float x = 0, z = 0, yaw = 0, scale = 1;
  };
  Scene& Add(const std::string& thing, Spot at) { return AddShapes(Shapes(thing), at); }
  Scene& AddShapes(const Json& shapes, Spot at, float y = 0) {
    if (!shapes.empty())
      joints_["part" + std::to_string(joints_.size())] = {{"position", {at.x, y, at.z}},
                                                          {"rotation", {0, at.yaw, 0}},
                                                          {"scale", at.scale},
                                                          {"shapes", shapes}};
    return *this;
  }
  // As a member of an object template.
  Json Renderer() {
    Json model = {{"rigid", true}, {"colors", palette_}, {"joints", std::move(joints_)}};
    joints_ = Json::object();
    return {{"ModelRenderer", {{"model", model}}}};
  }

 private:
  // One of the world's own things, or one that all know.
  Json Shapes(const std::string& thing) const {
    const Json& worlds = ZooTable("worlds");
    if (const auto row = worlds.find(world_); row != worlds.end() && row->contains(thing))
      return row->at(thing);
    const auto prop = ZooTable("props").find(thing);
    if (prop != ZooTable("props").end()) return *prop;
    Log::Error("{}: there is no piece \"{}\"", kFile, thing);
    return Json::array();
  }
  std::string world_;
  Json palette_, joints_ = Json::object();
};

Json Ground(float width, const char* color, const char* edge) {
  return {
      {{"box", {width - 0.7f, 0.12f, 19.3f}},
       {"color", edge},
       {"position", {width / 2, -0.02f, 0}}},
      {{"plane", {width - 1.9f, 18.1f}}, {"color", color}, {"position", {width / 2, 0.05f, 0}}}};
}

// Where the pieces stand: the high ones behind, so that they hide no animals.
constexpr Scene::Spot kPieces[] = {
    {15.6f, 7.4f, 0, 1},    {3, -7.9f, 0, 0.8f},   {10, 8, 0, 0.9f},     {17, -7.9f, 0, 0.8f},
    {1.7f, 0.6f, 90, 0.8f}, {18.3f, 2, -90, 0.8f}, {10, -8.4f, 0, 0.8f}, {10, 9.4f, 0, 1}};
constexpr Scene::Spot kStatue = {18, -3.2f, 200, 0.9f};

Json StatueOf(const std::string& kind, Scene::Spot at, const char* look, float y) {
  return {{"name", "Statue"},
          {"position", {at.x, y, at.z}},
          {"rotation", {0, at.yaw, 0}},
          {"components",
           {{"ModelRenderer",
             {{"model", "models/zoo/" + std::string(look) + "/" + kind},
              {"scale", at.scale * kAnimalScale}}}}}};
}

// ---- homes

std::optional<Json> MakeEnclosure(const std::string& path) {
  const std::string kind = LastPart(path);
  const auto found = ZooTable("enclosures").find(kind);
  if (found == ZooTable("enclosures").end()) return std::nullopt;
  const Json& row = *found;
  const std::string world = row.value("world", AnimalTables::WorldOf(kind));
  const bool big = row.value("isBig", false);
  const float width = big ? 40 : 20, stretch = big ? 2 : 1;
  const Json palette = Palette(world, row.value("accent", "#FF7F66"));
  Scene scene(world, palette);
  const auto at = [&](Scene::Spot spot) { return spot.x *= stretch, spot; };

  // A bright plot with the animal as a hedge, and a gap in front of it.
  Json empty = {{"name", "Empty"}};
  empty["children"].push_back(
      {{"name", "groundUnbuilt"},
       {"components", scene.AddShapes(Ground(width, "grass", "top"), {}).Renderer()}});
  scene.Add("hedge", at({4.6f, -9.2f})).Add("hedge", at({15.4f, -9.2f}));
  scene.Add("bed", at({10, 1})).Add("tree", at({3, 7.4f})).Add("bush", at({17, 7.6f}));
  scene.Add("tuft", at({3, -4})).Add("tuft", at({16.4f, -2})).Add("tuft", at({13, 6.6f}));
  empty["children"].push_back({{"name", "Plants"}, {"components", scene.Renderer()}});
  empty["children"].push_back(StatueOf(kind, at({10, 1, 200, 1.15f}), "hedges", 0.45f));

  // The first animals camp on it.
  scene.AddShapes(Ground(width, "grass", "path"), {});
  scene.Add("planks", at({15.6f, 7})).Add("crate", at({17.6f, 4.4f}));
  scene.Add("tuft", at({3, -7.6f})).Add("tuft", at({12, 7.6f})).Add("bush", at({17, -7.6f}));
  const Json unbuilt = {{"name", "Unbuilt"},
                        {"children", {{{"name", "Camp"}, {"components", scene.Renderer()}}}}};

  Json built = {{"name", "Built"}};
  scene.AddShapes(Ground(width, "ground", "path"), {});
  scene.AddShapes({{{"disc", {11 * stretch, 7}}, {"sides", 11}, {"color", "path"}}}, at({10, -1}),
                  0.055f);
  built["children"].push_back({{"name", "ground"}, {"components", scene.Renderer()}});
  scene.Add("tuft", at({6.8f, 8})).Add("tuft", at({13, 8.4f})).Add("tuft", at({1.8f, -4.4f}));
  scene.Add("bush", at({1.9f, 3.2f}))
      .Add("tuft", at({18.2f, 5.6f}))
      .Add("tuft", at({12.8f, -8.2f}));
  built["children"].push_back({{"name", "Plants"}, {"components", scene.Renderer()}});

  // Shelters: a tent, then the world's hut, which grows.
  Json shelters = {{"name", "Shelters"}};
  for (const auto& [name, thing, size] : {std::tuple{"Tent", "tent", 0.9f},
                                          {"Hut", "hut", 0.85f},
                                          {"House", "hut", 1.1f},
                                          {"Palace", "hut", 1.35f}}) {
    scene.Add(thing, {0, 0, 0, size});
    if (std::string_view(name) == "Palace")
      scene.Add(thing, {2.6f, 1.2f, 0, 0.7f}).Add(thing, {-2.6f, 1.2f, 0, 0.7f});
    shelters["children"].push_back({{"name", name}, {"components", scene.Renderer()}});
  }
  shelters["components"]["ZooEnclosureShelters"]["shelters"] = {
      "Tent", "Tent", "Hut", "Hut", "Hut", "House", "House", "House", "Palace", "Palace"};

  // One piece for each level.
  Json pieces = {{"name", "Pieces"}}, refs = Json::array();
  const auto addPiece = [&](Json piece) {
    piece["name"] = "Level" + std::to_string(refs.size() + 1);
    piece["components"]["Animator"] = {{"controller", "animators/airships/itemUpgrade"},
                                       {"enabled", false}};
    refs.push_back("Scenery/Pieces/" + piece["name"].get<std::string>());
    pieces["children"].push_back(std::move(piece));
  };
  for (const Json& thing : row.value("pieces", Json::array())) {
    const Scene::Spot spot = at(kPieces[std::min(refs.size(), std::size(kPieces) - 1)]);
    scene.Add(thing, {0, 0, spot.yaw, spot.scale});
    addPiece({{"position", {spot.x, 0.05f, spot.z}}, {"components", scene.Renderer()}});
  }
  const Scene::Spot last = at(kStatue);
  scene.Add("pedestal", {0, 0, 0, 0.8f});
  addPiece({{"position", {last.x, 0.05f, last.z}},
            {"components", scene.Renderer()},
            {"children", {StatueOf(kind, {0, 0, last.yaw, last.scale}, "statues", 0.7f)}}});

  const Json& fence = ZooTable("worlds").value(world, Json::object()).value("fence", Json());
  return Json{{"$from", kFile},
              {"template", big ? "zoo/BigEnclosure" : "zoo/Enclosure"},
              {"name", kind + "Enclosure"},
              {"components",
               {{"ZooEnclosureSection",
                 {{"areaNameEnum", world},
                  {"genus", kind},
                  {"fenceColors", fence},
                  {"sceneryUpgrades", refs}}}}},
              {"children",
               {{{"name", "Scenery"}, {"children", {empty, unbuilt, built, shelters, pieces}}}}}};
}

// ---- fences: one side, which its enclosure turns about its middle

std::optional<Json> MakeFence(const std::string& path) {
  const auto row = ZooTable("fences").find(LastPart(path));
  if (row == ZooTable("fences").end()) return std::nullopt;
  constexpr float kLength = 19.4f, kOut = -9.7f;
  Json joints = Json::object(), bars = Json::array();
  // So many, from one end to the other, or each in the middle of its share.
  const auto line = [&](const char* name, int count, bool toTheEnds) {
    for (int i = 0; i < count; ++i) {
      const float share = toTheEnds ? static_cast<float>(i) / static_cast<float>(count - 1)
                                    : (static_cast<float>(i) + 0.5f) / static_cast<float>(count);
      joints[name + std::to_string(i)] = {{"position", {kOut, 0, (share - 0.5f) * kLength}},
                                          {"shapes", row->at(name)}};
    }
  };
  const int posts = row->value("posts", 2);
  line("post", posts, true);
  line("board", row->value("boards", 0), false);
  for (const Json& rail : row->value("rails", Json::array()))
    bars.push_back({{"box", {rail[1], rail[1], kLength}},
                    {"position", {kOut, rail[0], 0}},
                    {"color", "rail"}});
  if (const float height = row->value("wall", 0.0f); height > 0)
    bars.push_back(
        {{"box", {0.5f, height, kLength}}, {"position", {kOut, height / 2, 0}}, {"color", "post"}});
  if (const float height = row->value("rope", 0.0f); height > 0) {
    Json points = Json::array();  // it sags between the pegs
    for (int i = 0; i <= (posts - 1) * 2; ++i)
      points.push_back(
          {kOut, i % 2 ? height - 0.28f : height,
           (static_cast<float>(i) / static_cast<float>((posts - 1) * 2) - 0.5f) * kLength, 0.06f});
    bars.push_back({{"sweep", points}, {"sides", 3}, {"color", "rail"}});
  }
  const Json model = {{"rigid", true},
                      {"colors", {{"post", "#B5703C"}, {"rail", "#E2A45C"}, {"knob", "#FF9B45"}}},
                      {"shapes", bars},
                      {"joints", joints}};
  return Json{{"$from", "zoo/fences.table"},
              {"name", "Fence" + LastPart(path)},
              {"children",
               {{{"name", "Turn"},
                 {"position", {10, 0, 0}},
                 {"components", {{"ModelRenderer", {{"model", model}}}}}}}}};
}

// ---- statues: all joints of the animal as one piece, in few colours

std::optional<Json> MakeStatue(const std::string& path) {
  const std::string kind = LastPart(path);
  const bool hedge = path.find("/hedges/") != std::string::npos;
  Json model = Model::Written(AnimalTables::ModelPath(kind));
  if (!model.contains("joints")) return std::nullopt;
  model["rigid"] = true;
  for (auto& [name, color] : model["colors"].items()) {
    const bool dark = name == "eye" || name == "hoof" || name == "mane" || name == "stripe";
    color = hedge ? (dark ? "#3F8F4A" : "#6CC060") : (dark ? "#D8922C" : "#FFC94A");
  }
  return model;
}

[[maybe_unused]] const bool makesHomes = [] {
  Templates::AddMaker("zoo/enclosures/", MakeEnclosure);
  Templates::AddMaker("zoo/fences/", MakeFence);
  Model::AddMaker("models/zoo/statues/", MakeStatue);
  Model::AddMaker("models/zoo/hedges/", MakeStatue);
  return true;
}();

}  // namespace
}  // namespace game
