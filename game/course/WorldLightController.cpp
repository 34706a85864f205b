#include "game/course/WorldLightController.h"

#include "engine/core/Log.h"
#include "engine/draw/Light.h"
#include "engine/scene/SceneObject.h"
#include "game/airships/ZooAirshipManager.h"
#include "game/course/WorldLight.h"
#include "game/course/WorldLightGroup.h"

namespace game {

RECORD(WorldLightController::CustomLightPair, id, light)
FIELDS(WorldLightController, defaultSkybox, defaultFogColour, zooMainLight, worldLightGroups,
       customLights)

void WorldLightController::SwitchLights(int area) {
  Area wanted = static_cast<Area>(area);
  if (wanted == Area::Tutorial) wanted = Area::Savannah;  // it is learnt there
  TurnOffLights();
  for (const auto& group : worldLightGroups) {
    if (!group || group->area != wanted) continue;
    if (wanted == Area::None &&
        group->airshipType != ZooAirshipManager::Instance()->lastAirshipLoaded)
      continue;
    group->TurnOn();
    activeLight = group->activeLight;
    return;
  }
  Log::Warning("World light '{0}' cannot be found, all lights turned off", ToString(wanted));
}

void WorldLightController::SwitchLights_Custom(const std::string& id) {
  TurnOffLights();
  for (const CustomLightPair& pair : customLights) {
    if (pair.id != id || !pair.light) continue;
    pair.light->object()->SetActive(true);
    pair.light->TurnOn();
    activeLight = pair.light;
    return;
  }
  Log::Warning("Custom light '{0}' cannot be found, all lights turned off", id);
}

void WorldLightController::TurnOffLights() {
  for (const auto& group : worldLightGroups)
    if (group) group->TurnOff();
  for (const CustomLightPair& pair : customLights)
    if (pair.light) pair.light->object()->SetActive(false);
  activeLight = nullptr;
}

WorldLight* WorldLightController::ActiveWorldLight() const { return activeLight.get(); }

WorldLightGroup* WorldLightController::GetWorldLightGroup(int area) const {
  for (const auto& group : worldLightGroups)
    if (group && static_cast<int>(group->area) == area) return group.get();
  return nullptr;
}

}  // namespace game
