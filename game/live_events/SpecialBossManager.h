#pragma once
#include <string>

#include "game/core/Singleton.h"
#include "game/run/Area.h"

namespace game {

// The boss challenge.
class SpecialBossManager : public Singleton<SpecialBossManager> {
  COMPONENT(SpecialBossManager, Singleton<SpecialBossManager>)
 public:
  bool bossMissionActivated() const;
  Area bossMissionWorld() const;
  std::string GetActiveAnimalId() const;
};

}  // namespace game
