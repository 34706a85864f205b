#include "game/screens/LogoZooController.h"

#include "engine/core/Localisation.h"
#include "engine/scene/SceneObject.h"
#include "game/core/GamePrefabsLoader.h"
#include "game/core/KaltoLocalization.h"
#include "game/zoo/ZooManager.h"

namespace game {

FIELDS(LogoZooController)

std::string LogoZooController::TitleLanguage() {
  const std::string& code = Localisation::code();
  if (code == "ja") return "jp";
  return code == "zh-TW" || code == "zh-CN" || code == "ru" ? code : "en";
}

void LogoZooController::OnCreate() {
  if (!KaltoLocalization::IsHWChannel())
    GamePrefabsLoader::LoadUiPrefabs("zoo/3D_LOGO_ZOO_" + TitleLanguage(), transform());
}

void LogoZooController::OnStart() {
  if (KaltoLocalization::IsChinaChannel())
    object()->SetActive(ZooManager::Instance()->AnimalCountTotal() > 1);
}

}  // namespace game
