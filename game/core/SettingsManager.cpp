#include "game/core/SettingsManager.h"

#include "engine/app/Screen.h"
#include "engine/draw/Camera.h"

namespace game {

FIELDS(SettingsManager)

bool SettingsManager::RequiresPadding() {
  const Camera* camera = Camera::Main();
  const Rect safe = Screen::safeArea();
  return (camera && camera->aspect() < 0.48f) || safe.height < static_cast<float>(Screen::height());
}

}  // namespace game
