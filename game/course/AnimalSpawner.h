#pragma once
#include "game/core/Singleton.h"

namespace game {

class AnimalMeta;

// Fills the course with the herd.
class AnimalSpawner : public Singleton<AnimalSpawner> {
  COMPONENT(AnimalSpawner, Singleton<AnimalSpawner>)
 public:
  // An animal that stands at a place of the course.
  struct PositionalSpawnData {
    Ref<AnimalMeta> animalMeta;
    Vec3 spawnPosition{0};
    float spawnRotation = 0;  // degrees
    int skinidx = -1;         // -1: any
    bool isBoss = false, startIdle = false;
  };

  float currentHerdChanceCount = 0;  // weights of all that may run in the rider's zone

  void LoadWorld();
  void PackUpWorld(bool retry);
  void SpawnPositionalAnimal(const PositionalSpawnData& data);
};

}  // namespace game
