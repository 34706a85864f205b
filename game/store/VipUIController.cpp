#include "game/store/VipUIController.h"

#include "engine/scene/World.h"
#include "game/core/GamePrefabsLoader.h"
#include "game/core/sound/AudioGlobal.h"
#include "game/customisation/LassoManager.h"
#include "game/screens/Hud.h"
#include "game/store/VipRewardUI.h"

namespace game {

FIELDS(VipUIController)

static SceneObject* MakeVipScreen(const char* name) {
  return GamePrefabsLoader::LoadUiPrefabs(name, Hud::Root());
}

void VipUIController::ShowMainUI() {
  if (!vipMainUI) vipMainUI = MakeVipScreen("Vip/VipMainUI");
  if (vipMainUI) vipMainUI->SetActive(true);
  LassoManager::Instance()->SetCurLassoModel(false);
}
void VipUIController::HideMainUI() {
  if (vipMainUI) World::Destroy(vipMainUI.get());
}

void VipUIController::ShowRewardUI(VipData& level) {
  if (!vipRewardUI)
    if (SceneObject* made = MakeVipScreen("Vip/VipRewardUI"))
      vipRewardUI = made->GetInChildren<VipRewardUI>(true);
  if (!vipRewardUI) return;
  vipRewardUI->RefreshUI(level);
  AudioGlobal::UINewAnimalCollected();
}
void VipUIController::HideRewardUI() {
  if (vipRewardUI) World::Destroy(vipRewardUI->object());
}

}  // namespace game
