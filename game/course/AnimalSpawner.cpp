#include "game/course/AnimalSpawner.h"

#include "engine/core/Log.h"

namespace game {

FIELDS(AnimalSpawner)

void AnimalSpawner::LoadWorld() { NotBuilt("AnimalSpawner::LoadWorld"); }
void AnimalSpawner::PackUpWorld(bool) { NotBuilt("AnimalSpawner::PackUpWorld"); }
void AnimalSpawner::SpawnPositionalAnimal(const PositionalSpawnData&) {
  NotBuilt("AnimalSpawner::SpawnPositionalAnimal");
}
Animal* AnimalSpawner::SpawnAnimal(GenusName, Vec3, int, bool, float, bool) {
  NotBuilt("AnimalSpawner::SpawnAnimal");
  return nullptr;
}
void AnimalSpawner::RecycleAfterTime(Animal*, float) {
  NotBuilt("AnimalSpawner::RecycleAfterTime");
}

}  // namespace game
