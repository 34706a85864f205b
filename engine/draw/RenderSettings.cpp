/*
 * Copies a scene's fog and shadow distance into the shared RenderSettings when enabled; the last
 * SceneLook enabled wins.
 */
#include "engine/draw/RenderSettings.h"

namespace engine {

FIELDS(SceneLook, fogColor, fogStart, fogEnd, shadowDistance)

void SceneLook::OnEnable() {
  RenderSettings::fog = true;
  RenderSettings::fogColor = fogColor;
  RenderSettings::fogStart = fogStart;
  RenderSettings::fogEnd = fogEnd;
  RenderSettings::shadowDistance = shadowDistance;
}

}  // namespace engine
