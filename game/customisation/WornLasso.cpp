// PlayerCustomizer's lassos.
#include "engine/core/Log.h"
#include "engine/scene/Templates.h"
#include "engine/scene/World.h"
#include "game/core/save/Cloud.h"
#include "game/customisation/LassoData.h"
#include "game/customisation/LassoDef.h"
#include "game/customisation/LassoManager.h"
#include "game/customisation/LassoskillsController.h"
#include "game/customisation/PlayerCustomizer.h"
#include "game/run/LandingRange.h"
#include "game/run/Player.h"
#include "game/run/Rope.h"

namespace game {

void PlayerCustomizer::SwitchToLasso(const std::string& id) {
  const auto lassos = LassoManager::Instance();
  if (!lassos->IsEnable()) return;
  if (!lassos->GetLassoData(id)) return;
  const LassoRef lasso = lassos->lassoDatas[lassos->GetLassoindex(id)];
  if (lassos->curLasso) {
    lassos->curLasso->ResetRope();
    if (lassos->curLasso->lassoData->id == id) return;
  }
  if (!Templates::Exists(lasso->lassoModelPath))
    return Log::Error("There is no lasso \"{}\"", lasso->lassoModelPath);

  const auto player = Player::Instance();
  if (lassos->curLasso) World::Destroy(lassos->curLasso->object());
  SceneObject* made = World::Instantiate(Templates::Load(lasso->lassoModelPath), player->object());
  curSelectLassoDef = made->Get<LassoDef>();
  curSelectLassoDef->lassoData = lasso;
  curSelectLassoDef->SetLassoRange();
  curSelectLassoDef->ResetRope();
  curSelectLassoDef->SetPfxState(true);
  lassos->curLasso = curSelectLassoDef;
  player->rope = curSelectLassoDef->GetRope();
}

void PlayerCustomizer::EquipLasso() {
  if (!curSelectLassoDef) return;
  const auto lassos = LassoManager::Instance();
  if (LassoData* before = lassos->GetLassoData(lassos->curLassoId))
    LassoskillsController::RemoveSkillsEffect(*before);
  LassoData& lasso = *curSelectLassoDef->lassoData;
  lassos->curLassoId = lasso.id;
  LassoskillsController::UpdateSkillsEffect(lasso);
  lassos->RefreshButtons();
  Cloud::Provider().Storage.Save();
}

}  // namespace game
