#include "game/screens/LogoZooController.h"

#include "engine/core/Localisation.h"
#include "engine/scene/SceneObject.h"
#include "game/core/GamePrefabsLoader.h"
#include "game/core/KaltoLocalization.h"
#include "game/zoo/ZooManager.h"

namespace game {

FIELDS(LogoZooController)

void LogoZooController::OnCreate() {
  if (KaltoLocalization::IsHWChannel()) return;
  const std::string& code = Localisation::code();
  const bool own = code == "zh-TW" || code == "zh-CN" || code == "ru";
  GamePrefabsLoader::LoadUiPrefabs("zoo/3D_LOGO_ZOO_" + (code == "ja" ? "jp"
                                                         : own        ? code
                                                                      : "en"),
                                   transform());
}

void LogoZooController::OnStart() {
  if (KaltoLocalization::IsChinaChannel())
    object()->SetActive(ZooManager::Instance()->AnimalCountTotal() > 1);
}

}  // namespace game
