#include "engine/draw/RenderSettings.h"

namespace engine {

FIELDS(SceneLook, fog, fogColor, fogMode, fogStart, fogEnd, fogDensity, ambientSky, ambientGround,
       shadowDistance, skybox)
HANDLERS(SceneLook, Apply)

void SceneLook::Apply() {
  RenderSettings::fog = fog;
  RenderSettings::fogColor = fogColor;
  RenderSettings::fogMode = fogMode;
  RenderSettings::fogStart = fogStart;
  RenderSettings::fogEnd = fogEnd;
  RenderSettings::fogDensity = fogDensity;
  RenderSettings::ambientSky = ambientSky;
  RenderSettings::ambientGround = ambientGround;
  RenderSettings::shadowDistance = shadowDistance;
  RenderSettings::skybox = skybox;
}

}  // namespace engine
