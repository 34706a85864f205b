#include "game/screens/LogoIntroController.h"

#include "engine/core/Localisation.h"
#include "game/core/GamePrefabsLoader.h"

namespace game {

FIELDS(LogoIntroController)

void LogoIntroController::OnCreate() {
  const std::string& code = Localisation::code();
  const bool own = code == "zh-TW" || code == "zh-CN" || code == "ru";
  GamePrefabsLoader::LoadUiPrefabs(
      code == "ja" ? "zoo/3D_LOGO_ZOO_jp" : "intro/3D_LOGO_INTRO_" + (own ? code : "en"),
      transform());
}

}  // namespace game
