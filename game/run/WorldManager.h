#pragma once
#include <vector>

#include "game/airships/ZooAirshipType.h"
#include "game/core/Singleton.h"
#include "game/core/save/PersistentValue.h"
#include "game/run/ActiveWorldState.h"
#include "game/run/Area.h"

namespace game {

class WorldMeta;

// The worlds in the order of Area, and the one that each airship has chosen for its next run.
class WorldManager : public Singleton<WorldManager> {
  COMPONENT(WorldManager, Singleton<WorldManager>)
 public:
  const std::vector<Ref<WorldMeta>>& WorldList() const;
  int WorldCount() const { return static_cast<int>(WorldList().size()); }
  WorldMeta* GetWorldMetaByIdx(int idx) const;  // null, and an error, when there is none
  WorldMeta* GetWorldMetaByArea(Area area) const;

  WorldMeta* GetSelectedWorld(ZooAirshipType airship);
  WorldMeta* GetSelectedWorld();  // of the airship loaded last
  void SetSelectedWorld(ZooAirshipType airship, WorldMeta* world);
  // A player who never chose a world runs in the last one that the regular airship reached.
  CloudInt& SelectedWorldRegular();
  CloudInt& SelectedWorldSpace() { return selectedWorldSpace_; }
  // In place of a world that has not arrived: the last one that the airship has reached and that
  // has.
  void SelectArrivedWorld(ZooAirshipType airship);
  WorldMeta* GetWorldToLoad(ZooAirshipType airship, ActiveWorldState state);
  WorldMeta* GetWorldToLoad();  // that of the ride, or of the next one

  // Worlds of the space airship wait for one of the regular worlds.
  bool IsAreaUnlockPrerequisiteComplete(const WorldMeta* world) const;
  bool IsAreaUnlockPrerequisiteComplete(Area area) const;
  bool IsFullyUpgraded(Area area) const;  // the enclosures of all its kinds

 private:
  std::vector<Ref<WorldMeta>> worldList, npsWorldList;  // the latter with the node progression
  CloudInt selectedWorldRegular_{"selectedWorld", PersistenceType::Latest};
  CloudInt selectedWorldSpace_{"selectedWorldSpace", static_cast<int>(Area::jurassic),
                               PersistenceType::Latest};
};

}  // namespace game
