#include "game/missions/SecretAnimalMissions.h"

#include "engine/core/Log.h"

namespace game {

FIELDS(SecretAnimalMissions)

void SecretAnimalMissions::LoadWorld(Area) { NotBuilt("SecretAnimalMissions::LoadWorld"); }

}  // namespace game
