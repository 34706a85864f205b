#include "game/course/ZoneDef.h"

#include "game/course/LevelSpawner.h"
#include "game/run/kinds/AnimalManager.h"
#include "game/run/kinds/AnimalMeta.h"

namespace game {

float AnimalSpawn::Weight() const {
  if (!LevelSpawner::Instance()->IsAnimalAllowed(genusName)) return 0;
  AnimalMeta* kind = AnimalManager::Instance()->GetAnimalMeta(genusName);
  return kind ? spawnChanceMultiplier *
                    (1 + kind->animalUpgrades.GetUpgrade(UpgradeKeys::spawnChance).Value())
              : 0;
}

}  // namespace game
