#pragma once
#include <map>
#include <memory>
#include <vector>

#include "engine/animation/AnimatorController.h"
#include "engine/core/Names.h"
#include "engine/scene/Routine.h"
#include "game/core/Singleton.h"
#include "game/course/PathState.h"
#include "game/run/kinds/GenusName.h"

namespace game {

class Animal;
class AnimalFollower;
class AnimalMeta;
class AnimalVariantMeta;
class AnimalVariantMetaBase;
class AssetRequest;
class BabyAnimal;
class NewAnimalIndicator;

// Which movements an animal gets. The name ends that of its animator.
NAMED_ENUM(AnimalAnimationType, none, zoo, game)

// Makes the herd that the rider jumps across: decides when the next animal comes, of which kind and
// skin, and where between the walls. Other rooms get their animals from here, too.
//
//   AnimalSpawner.cpp          frame by frame, spawning and recycling, markers of new animals
//   AnimalSpawnerHerd.cpp      which kind comes next
//   AnimalSpawnerVariants.cpp  which skin it has
//   AnimalSpawnerPrefabs.cpp   templates, movements and pools
class AnimalSpawner : public Singleton<AnimalSpawner> {
  COMPONENT(AnimalSpawner, Singleton<AnimalSpawner>)
 public:
  // An animal that stands at a place of the course. It appears when the rider comes near.
  struct PositionalSpawnData {
    Ref<AnimalMeta> animalMeta;
    Vec3 spawnPosition{0};
    float spawnRotation = 0;  // degrees
    int skinidx = -1;         // -1: any
    bool isBoss = false, startIdle = false;
  };
  // What an animal's movements and template are kept in memory for.
  enum class AnimalOptimisation { OPT_USED_FOR_WORLD, OPT_USED_FOR_ZOO, OPT_NOT_USED };

  // ---- the herd
  void InitialSpawnWave();  // fills the course around the rider when a run starts
  // Null, and an error, when there is none of that kind. A skin of -1: any.
  Animal* SpawnAnimal(GenusName genusName, Vec3 position, int specificSkin = -1,
                      bool isBoss = false, float rotation = 0, bool skipSpecialEventSpawn = false);
  Animal* SpawnAnimal(AnimalVariantMetaBase* variant, Vec3 position, float rotation,
                      bool skipSpecialEventSpawn);
  // In the middle of the path ahead, or at that depth; null where there is no path.
  Animal* SpawnSpecificAnimal(AnimalVariantMetaBase* variant);
  Animal* SpawnSpecificAnimal(AnimalVariantMetaBase* variant, float depth, float rotation,
                              bool skipSpecialEventSpawn);
  void SpawnPositionalAnimal(std::shared_ptr<PositionalSpawnData> data);  // each only once
  void RecycleAfterTime(Animal* animal, float seconds);
  int CurrentGenusSize(const AnimalVariantMetaBase* variant) const;  // live ones of its kind
  void EndGame();

  // ---- which skin. A skin of -1: any.
  AnimalVariantMetaBase* PickVariantFromAnimalMeta(AnimalMeta* animalMeta, int specificSkin,
                                                   bool isBoss);
  AnimalVariantMetaBase* PickVariantFromAnimalMeta(GenusName genusName, int skinIndex);
  void DebugAnimalRarity(int worldInt);  // writes into the log how often each skin comes

  // ---- making animals; each gives null, and says why, when there is none
  Animal* LoadAnimalPrefab(AnimalVariantMetaBase* variant);
  BabyAnimal* LoadAnimalBabyPrefab(AnimalVariantMetaBase* variant);
  std::shared_ptr<AssetRequest> LoadAnimalPrefabAsync(AnimalVariantMetaBase* variant);
  void UnloadAnimalPrefab(AnimalVariantMetaBase* variant);
  ControllerRef LoadAnimalAnimation(AnimalVariantMetaBase* variant, AnimalAnimationType type);
  void UnloadAnimalAnimation(AnimalVariantMetaBase* variant, AnimalAnimationType type);
  Animal* InstantiateAnimal(AnimalVariantMetaBase* variant, bool useObjectPool,
                            AnimalAnimationType type);
  BabyAnimal* InstantiateBabyAnimal(AnimalVariantMetaBase* variant);

  // ---- pools: they last from the start of a run until the return to the zoo
  void CreateStartingPool(AnimalVariantMetaBase* startingSteed);
  Routine LoadWorld(bool retry);  // a kind a frame; on a retry all are there
  void PackUpWorld(bool retry);   // on a retry the pools stay
  void CreatePoolsForAnimal(AnimalMeta* animalMeta);
  void PoolBossAnimal(AnimalMeta* animalMeta);
  void AssignPooledAnimalAnimator(Animal* original, const ControllerRef& controller);
  void OptimiseAnimalResources(AnimalMeta* animalMeta, AnimalOptimisation type);
  void OptimiseAnimalResources(AnimalVariantMetaBase* variant, AnimalOptimisation type);
  void RecycleAnimal(AnimalVariantMetaBase* variant);  // all of that skin
  void DestroyAnimal(AnimalVariantMetaBase* variant);  // and their pool

  // ---- the markers over animals that the player does not own, or that make a match
  void Mark(Animal* animal);
  void HideNewIndicators();
  void ShowNewIndicators();  // without those that the player has by now
  void ResetNewIndicators();

  // Metres from the rider: where the herd appears, and where it is given up.
  float animalSpawnPosition = 90, animalDespawnPosition = -70;
  float currentHerdChanceCount = 0;  // weights of all that may run, counted at each zone's border
  int currentGalvorneSize = 0;       // how many animals live
  std::map<GenusName, int> currentGenusSize;
  Ref<NewAnimalIndicator> newAnimalPrefab;
  // After a capture of this run an animal that the player lacks was still there.
  bool hasNewAnimalSpawner = false;
  bool spawnedViaLuckyLamb = false;  // the next animal owes its rare skin to the lucky lamb

 protected:
  void OnStart() override;
  void OnUpdate() override;

 private:
  void SpawnPositionalAnimals();
  void SpawnHerdAnimal(int zModifier, bool initialSpawnWave);
  void SpawnDefaultAnimal(bool initialSpawnWave);
  void SpawnSpecialEventAnimal(bool initialSpawnWave);
  void SpawnTutorialAnimal();
  bool SpawnFirstAnimal(Vec3 position);  // true: it has
  void SpawnFromHerd(Vec3 position, bool initialSpawnWave);
  Routine RecycleLater(Ref<Animal> animal, float seconds);
  void GiveClover(Animal* animal);
  static bool IsInReach(AnimalVariantMeta* variant);
  static int LuckyLambMultiplier();
  void KeepForRun(AnimalVariantMetaBase* variant);
  bool CreatePool(AnimalVariantMetaBase* variant, int count);  // false: incomplete

  std::vector<GenusName> specialTutorialHerd;  // kinds that run in the tutorial
  Ref<AnimalFollower> luckyLambClover;
  float paddedSpawnPosition = 125;  // metres; on tall screens one sees further

  float distSinceLastSpawn = 0, timeSinceLastSpawn = 0;  // metres the rider has made; seconds
  float lastFrameZPos = 0;
  bool firstAnimal = false;  // the next one is the first after the opening metres
  PathState pathState;       // where the next one comes
  float boostedRunRareAnimalChanceScale = 1, globalRareAnimalChanceScale = 1;
  std::vector<std::shared_ptr<PositionalSpawnData>> queuedPositionalSpawners,
      triggeredPositionalSpawers;
  std::vector<Ref<AnimalVariantMetaBase>> pooledVariants_;  // whose pools go with the run
  std::vector<float> weights_;                              // used again by every call
};

}  // namespace game
