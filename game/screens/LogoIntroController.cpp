#include "game/screens/LogoIntroController.h"

#include "game/core/GamePrefabsLoader.h"
#include "game/screens/LogoZooController.h"

namespace game {

FIELDS(LogoIntroController)

void LogoIntroController::OnCreate() {
  const std::string language = LogoZooController::TitleLanguage();
  GamePrefabsLoader::LoadUiPrefabs(
      (language == "jp" ? "zoo/3D_LOGO_ZOO_" : "intro/3D_LOGO_INTRO_") + language, transform());
}

}  // namespace game
