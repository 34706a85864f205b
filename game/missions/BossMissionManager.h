#pragma once
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "game/core/Singleton.h"
#include "game/core/save/PersistentValue.h"
#include "game/run/Area.h"

namespace game {

class AnimalVariantMetaBase;

struct Mission;

// The boss mission that is being played, if any.
class BossMissionManager : public Singleton<BossMissionManager> {
  COMPONENT(BossMissionManager, Singleton<BossMissionManager>)
 public:
  bool IsBossAnimal(const AnimalVariantMetaBase* variant) const;
  std::vector<std::shared_ptr<Mission>> bossMissions;
  bool bossMissionActivated() const;
  Area bossMissionWorld() const;
  int bossMissionLevelID() const;        // its place in the world's bossMissionLevels
  std::string startingAnimalId() const;  // of the mission being played; empty: the player's own
  void DeactivateBossMission();
  CloudInt& bossMissionCount();  // completed

 private:
  std::optional<CloudInt> bossMissionCount_;
};

}  // namespace game
