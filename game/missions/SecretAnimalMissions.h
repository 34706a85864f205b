#pragma once
#include "game/core/Singleton.h"
#include "game/run/Area.h"

namespace game {

// Missions that nobody tells the player about; they bring out rare animals.
class SecretAnimalMissions : public Singleton<SecretAnimalMissions> {
  COMPONENT(SecretAnimalMissions, Singleton<SecretAnimalMissions>)
 public:
  void LoadWorld(Area area);
};

}  // namespace game
