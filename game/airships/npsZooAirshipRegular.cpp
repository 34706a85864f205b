#include "game/airships/npsZooAirshipRegular.h"

#include <nlohmann/json.hpp>

#include "engine/core/Assets.h"
#include "engine/scene/Templates.h"
#include "game/progression/npsManager.h"

namespace game {

FIELDS(npsZooAirshipRegular)

std::vector<WorldMeta*> npsZooAirshipRegular::GetAssignedWorlds() {
  return WorldsOf([](Area area) { return npsManager::Instance()->IsAreaUnlocked(area); });
}

// Both airships look as they do without the nodes.
[[maybe_unused]] static const bool makesNpsAirships = [] {
  Templates::AddMaker("ZooAirship/nps", [](const std::string& path) {
    const std::string name = path.substr(path.rfind('/') + 4);
    auto airship = Assets::ReadJson("ZooAirship/" + name);
    if (!airship) return airship;
    Json& components = airship->at("components");
    components["nps" + name] = components.at(name);
    components.erase(name);
    return airship;
  });
  return true;
}();

}  // namespace game
