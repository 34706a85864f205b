#include "game/course/WorldLight.h"

#include "engine/draw/RenderSettings.h"
#include "game/course/WorldLightController.h"

namespace game {

FIELDS(WorldLight, skybox, fogColour)

void WorldLight::TurnOn() {
  const auto controller = WorldLightController::Instance();
  RenderSettings::skybox = skybox ? skybox : controller->defaultSkybox;
  RenderSettings::fogColor = fogColour != kNotSet ? fogColour : controller->defaultFogColour;
}

}  // namespace game
