#pragma once
#include <optional>
#include <string>

#include "game/core/PersistentValue.h"
#include "game/core/Singleton.h"
#include "game/run/Area.h"

namespace game {

// The boss mission that is being played, if any.
class BossMissionManager : public Singleton<BossMissionManager> {
  COMPONENT(BossMissionManager, Singleton<BossMissionManager>)
 public:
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
