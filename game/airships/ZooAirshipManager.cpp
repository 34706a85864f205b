#include "game/airships/ZooAirshipManager.h"

#include "engine/core/Log.h"
#include "engine/scene/Templates.h"
#include "engine/scene/World.h"
#include "game/airships/ZooAirshipBase.h"
#include "game/progression/npsManager.h"
#include "game/run/GM.h"

namespace game {

FIELDS(ZooAirshipManager, airshipAnchor)

ZooAirshipBase* ZooAirshipManager::LoadAirship(ZooAirshipType airshipType,
                                               ZooTransitionReason reason) {
  if (activeZooAirship) return activeZooAirship.get();
  lastAirshipLoaded = airshipType;
  LoadAirshipCoroutine(airshipType, reason);
  return nullptr;
}

void ZooAirshipManager::LoadAirshipCoroutine(ZooAirshipType airshipType,
                                             ZooTransitionReason reason) {
  const std::string name =
      std::string(npsManager::IsActive() ? "nps" : "") +
      (airshipType == ZooAirshipType::SPACE ? "ZooAirshipSpace" : "ZooAirshipRegular");
  SceneObject* prefab = Templates::Load("ZooAirship/" + name);
  if (!prefab || !prefab->Get<ZooAirshipBase>()) {
    Log::Error("Unable to load airship");
    return;
  }
  SceneObject* made = World::Instantiate(prefab, airshipAnchor.get());
  activeZooAirship = made->Get<ZooAirshipBase>();
  made->transform()->SetLocalPosition(Vec3(0));
  activeZooAirship->OnAirshipLoaded(reason);
}

void ZooAirshipManager::UnloadAirship() {
  if (!activeZooAirship) return;
  World::Destroy(activeZooAirship->object());
  activeZooAirship = {};
}

ZooAirshipBase* ZooAirshipManager::GetAirship() const {
  const GameState state = GM::Instance()->gameState;
  if (state != GameState::Zoo && state != GameState::Transitioning) return nullptr;
  return activeZooAirship.get();
}

bool ZooAirshipManager::IsAirshipUnlocked(ZooAirshipType type) const {
  if (type == ZooAirshipType::REGULAR) return true;
  NotBuilt("ZooAirshipManager::IsAirshipUnlocked");
  return false;
}

Routine ZooAirshipManager::DownloadMissingBundles(ZooAirshipType) {
  NotBuilt("ZooAirshipManager::DownloadMissingBundles");
  missingBundleStatus = ContentDownloadStatus::complete;
  co_return;
}

void ZooAirshipManager::OnZooTransition() { NotBuilt("ZooAirshipManager::OnZooTransition"); }

CloudInt& ZooAirshipManager::currentPunterCount() {
  if (!currentPunterCount_)
    currentPunterCount_.emplace("currentPunterCount", PersistenceType::HighestAndLatest);
  return *currentPunterCount_;
}

}  // namespace game
