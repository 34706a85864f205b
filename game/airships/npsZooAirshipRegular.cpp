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

// It looks like the other one.
[[maybe_unused]] static const bool makesNpsAirship = [] {
  Templates::AddMaker("ZooAirship/npsZooAirshipRegular", [](const std::string&) {
    auto airship = Assets::ReadJson("ZooAirship/ZooAirshipRegular");
    if (!airship) return airship;
    Json& components = airship->at("components");
    components["npsZooAirshipRegular"] = components.at("ZooAirshipRegular");
    components.erase("ZooAirshipRegular");
    return airship;
  });
  return true;
}();

}  // namespace game
