#pragma once
#include "game/airships/ZooAirshipType.h"
#include "game/core/Singleton.h"

namespace game {

// Owns the one airship that is loaded.
class ZooAirshipManager : public Singleton<ZooAirshipManager> {
  COMPONENT(ZooAirshipManager, Singleton<ZooAirshipManager>)
 public:
  ZooAirshipType lastAirshipLoaded = ZooAirshipType::REGULAR;
};

}  // namespace game
