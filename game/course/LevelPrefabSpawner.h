#pragma once
#include <vector>

#include "engine/scene/Component.h"
#include "game/run/kinds/GenusName.h"

namespace game {

// A place in a chunk where one of some things will stand, or an animal with what belongs to it.
class LevelPrefabSpawner : public Component {
  COMPONENT(LevelPrefabSpawner, Component)
 public:
  std::vector<Ref<SceneObject>>
      realLevelPrefabArray;                      // one of them; for an animal, its surroundings
  bool imInTheCombinedMeshSoIwontSpawn = false;  // it is part of the chunk's merged mesh

  // From the pools, for a chunk that is being placed, or as copies of their own, to be merged. The
  // list is used again by the next call.
  const std::vector<Ref<SceneObject>>& SpawnRealPrefab(bool spawnFromPool);
  static Quat QuarterTurn();  // about the upright axis; none is one of the four

 private:
  void SpawnSinglePrefab(bool spawnFromPool);
  void SpawnAnimalSpawner(bool spawnFromPool);
  SceneObject* SpawnPrefab(SceneObject* original, bool spawnFromPool);
  SceneObject* SpawnAnimalSpawner_Nest(Vec3 spawnPosition, bool spawnFromPool);
  void AddEventGreebles(SceneObject* objectInstance, bool spawnFromPool);
  SceneObject* GetReplacementPrefab(SceneObject* original, bool spawnFromPool) const;

  bool dontRandomiseRotation = false;  // otherwise turned by some quarters
  bool isFrontEdge = false;

  bool spawnAnimal = false;
  GenusName genusName = GenusName::none;
  Ref<SceneObject> nest;           // below the animal
  float animalRotation = 0;        // degrees
  std::vector<Vec3> animalOffset;  // from here, for each of its surroundings
  int skinIntInGenus = -1;         // -1: any
  float spawnChancePercentage = 100;
  bool startIdle = false, isBoss = false;

  std::vector<Ref<SceneObject>> returnObjects;
};

}  // namespace game
