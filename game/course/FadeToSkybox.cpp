#include "game/course/FadeToSkybox.h"

#include "engine/draw/Camera.h"
#include "engine/draw/RenderSettings.h"

namespace game {

FIELDS(FadeToSkybox, useRadialDistance, startDistance)

void FadeToSkybox::OnLateUpdate() {
  const MaterialRef& sky = RenderSettings::skybox;
  Get<Camera>()->skyFade = {sky && sky->values.contains("_TopColor"), useRadialDistance,
                            startDistance};
}
void FadeToSkybox::OnDisable() { Get<Camera>()->skyFade = {}; }

}  // namespace game
