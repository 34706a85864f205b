#pragma once
#include "game/airships/ZooAirshipType.h"
#include "game/core/Singleton.h"

namespace game {

class ZooAirshipBase;

// Owns the one airship that is loaded.
class ZooAirshipManager : public Singleton<ZooAirshipManager> {
  COMPONENT(ZooAirshipManager, Singleton<ZooAirshipManager>)
 public:
  ZooAirshipBase* GetAirship() const;  // null outside the zoo
  bool IsAirshipUnlocked(ZooAirshipType type) const;

  ZooAirshipType lastAirshipLoaded = ZooAirshipType::REGULAR;
};

}  // namespace game
