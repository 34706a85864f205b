#include "game/course/WorldLight.h"

#include "engine/draw/RenderSettings.h"
#include "game/course/WorldLightController.h"

namespace game {

FIELDS(WorldLight, skybox, fogColour, fogStart, fogEnd, ambientSky, ambientGround)

void WorldLight::TurnOn() {
  const auto controller = WorldLightController::Instance();
  RenderSettings::skybox = skybox ? skybox : controller->defaultSkybox;
  RenderSettings::fogColor = fogColour != kNotSet ? fogColour : controller->defaultFogColour;
  RenderSettings::fog = true;
  RenderSettings::fogStart = fogStart;
  RenderSettings::fogEnd = fogEnd;
  RenderSettings::ambientSky = ambientSky;
  RenderSettings::ambientGround = ambientGround;
}

}  // namespace game
