#include <nlohmann/json.hpp>
#include <set>

#include "engine/app/DataCheck.h"
#include "engine/core/Assets.h"
#include "engine/core/Log.h"
#include "engine/scene/Component.h"
#include "game/run/kinds/AnimalTables.h"
#include "game/run/kinds/GenusName.h"

// Names in assets/animals/run.json that nobody would look up.
namespace game {
namespace {

void Check() {
  const Json run = Assets::ReadJson("animals/run").value_or(Json::object());
  const auto each = [&](const char* part, auto&& known) {
    const Json rows = run.value(part, Json::object());
    for (const auto& [name, row] : rows.items())
      if (!known(name)) Log::Error("animals/run, {}: there is no \"{}\"", part, name);
  };
  each("kinds", [](const std::string& kind) { return Parse<GenusName>(kind).has_value(); });
  each("species", [](const std::string& species) { return FindType(species) != nullptr; });
  const Json species = run.value("species", Json::object());
  for (const auto& [name, row] : species.items())
    if (const std::string like = row.value("like", name); !species.contains(like))
      Log::Error("animals/run, species: there is no \"{}\" for {} to be like", like, name);
  const Json kinds = run.value("kinds", Json::object()),
             variants = run.value("variants", Json::object());
  std::set<std::string> ids;
  for (const std::string& world : AnimalTables::Worlds())
    for (const std::string& kind : AnimalTables::Kinds(world))
      for (const std::string& id : AnimalTables::Variants(kind)) {
        ids.insert(id);
        if (!kinds.contains(kind) && !variants.contains(id))
          Log::Error("animals/run: neither {} nor \"{}\" has a line", id, kind);
      }
  each("variants", [&](const std::string& id) { return ids.count(id) > 0; });
  for (const auto& [id, row] : variants.items())
    if (row.contains("like") && !kinds.contains(row["like"].get<std::string>()))
      Log::Error("animals/run, variants: there is no kind for {} to be like", id);
  each("moves", [](const std::string& moves) {
    return !Assets::FindFile("animators/animals/" + moves + "_game", {".animator.json"}).empty();
  });
}

[[maybe_unused]] const bool checked = DataCheck::AddCheck("what animals can do", Check);

}  // namespace
}  // namespace game
