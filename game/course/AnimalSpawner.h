#pragma once
#include "engine/animation/AnimatorController.h"
#include "engine/core/Names.h"
#include "game/core/Singleton.h"
#include "game/run/GenusName.h"

namespace game {

class Animal;
class AnimalMeta;
class AnimalVariantMetaBase;
class BabyAnimal;

// Which movements an animal gets.
NAMED_ENUM(AnimalAnimationType, none, zoo, game)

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

  // Metres from the rider: where the herd appears, and where it is given up.
  float animalSpawnPosition = 90, animalDespawnPosition = -70;
  float currentHerdChanceCount = 0;  // weights of all that may run in the rider's zone

  // ---- making animals; each gives null, and says why, when there is none
  Animal* LoadAnimalPrefab(AnimalVariantMetaBase* variant);
  BabyAnimal* LoadAnimalBabyPrefab(AnimalVariantMetaBase* variant);
  ControllerRef LoadAnimalAnimation(AnimalVariantMetaBase* variant, AnimalAnimationType type);
  Animal* InstantiateAnimal(AnimalVariantMetaBase* variant, bool useObjectPool,
                            AnimalAnimationType type);
  BabyAnimal* InstantiateBabyAnimal(AnimalVariantMetaBase* variant);
  // In the middle of the path at that depth.
  Animal* SpawnSpecificAnimal(AnimalVariantMetaBase* variant, float depth, float rotation,
                              bool skipSpecialEventSpawn);

  void LoadWorld();
  void PackUpWorld(bool retry);
  // Null, and an error, when there is none of that kind. A skin of -1: any.
  Animal* SpawnAnimal(GenusName genusName, Vec3 position, int specificSkin, bool isBoss,
                      float rotation, bool skipSpecialEventSpawn);
  void RecycleAfterTime(Animal* animal, float seconds);
  void SpawnPositionalAnimal(const PositionalSpawnData& data);
};

}  // namespace game
