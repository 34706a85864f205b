#pragma once
#include <optional>

#include "game/airships/ZooAirshipType.h"
#include "game/airships/ZooTransitionReason.h"
#include "game/core/Singleton.h"
#include "game/core/save/PersistentValue.h"

namespace game {

class ZooAirshipBase;

// How far the search for an airship's missing content has come.
NAMED_ENUM(ContentDownloadStatus, incomplete, complete, error)

// Owns the one airship that is loaded.
class ZooAirshipManager : public Singleton<ZooAirshipManager> {
  COMPONENT(ZooAirshipManager, Singleton<ZooAirshipManager>)
 public:
  // The one that is loaded already; null after loading one: ask GetAirship for it.
  ZooAirshipBase* LoadAirship(ZooAirshipType airshipType, ZooTransitionReason reason);
  void UnloadAirship();
  ZooAirshipBase* GetAirship() const;  // null during a run
  bool IsAirshipUnlocked(ZooAirshipType type) const;
  Routine DownloadMissingBundles(ZooAirshipType airshipType);  // tells missingBundleStatus
  void OnZooTransition();

  ZooAirshipType lastAirshipLoaded = ZooAirshipType::REGULAR;
  ContentDownloadStatus missingBundleStatus = ContentDownloadStatus::incomplete;

  CloudInt& currentPunterCount();  // visitors aboard

 private:
  void LoadAirshipCoroutine(ZooAirshipType airshipType, ZooTransitionReason reason);

  Ref<SceneObject> airshipAnchor;  // the airship hangs below it
  Ref<ZooAirshipBase> activeZooAirship;
  std::optional<CloudInt> currentPunterCount_;
};

}  // namespace game
