#include "game/customisation/HatManager.h"

#include "engine/core/Log.h"

namespace game {

FIELDS(HatManager)

void HatManager::LandOnAnimal(Animal*) { NotBuilt("HatManager::LandOnAnimal"); }

}  // namespace game
