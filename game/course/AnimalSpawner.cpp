#include "game/course/AnimalSpawner.h"

#include "engine/animation/Animator.h"
#include "engine/core/Log.h"
#include "engine/scene/ObjectPool.h"
#include "engine/scene/Templates.h"
#include "engine/scene/World.h"
#include "game/animals/Animal.h"
#include "game/animals/AnimalFollower.h"
#include "game/core/AssetBundleMeta.h"
#include "game/course/NewAnimalIndicator.h"
#include "game/run/AnimalVariantMetaBase.h"
#include "game/zoo/BabyAnimal.h"

namespace game {

FIELDS(AnimalSpawner, animalSpawnPosition, animalDespawnPosition, newAnimalPrefab,
       specialTutorialHerd, luckyLambClover, paddedSpawnPosition)

// False, and said, while the variant's world has not been downloaded.
static bool IsAtHand(const AnimalVariantMetaBase& variant, const char* what) {
  const AssetBundleMeta* bundle = variant.assetBundleMeta();
  if (!bundle || bundle->status == AssetBundleStatus::Loaded) return true;
  Log::Error("Bundle {0}, needs to be loaded before you can load the {1} {2}", bundle->bundlePath,
             variant.id, what);
  return false;
}

template <class T>
static T* LoadTemplate(AnimalVariantMetaBase* variant, const std::string& path) {
  if (!variant || !IsAtHand(*variant, "prefab")) return nullptr;
  AssetBundleMeta* bundle = variant->assetBundleMeta();
  SceneObject* found = bundle ? bundle->LoadAsset(path) : Templates::Load(path);
  T* animal = found ? found->Get<T>() : nullptr;
  if (!animal) {
    Log::Error("Unable to load prefab from {}", path);
    return nullptr;
  }
  animal->animalVariantMeta = variant;
  return animal;
}

Animal* AnimalSpawner::LoadAnimalPrefab(AnimalVariantMetaBase* variant) {
  return variant ? LoadTemplate<Animal>(variant, variant->bundleAnimalPrefabPath()) : nullptr;
}
BabyAnimal* AnimalSpawner::LoadAnimalBabyPrefab(AnimalVariantMetaBase* variant) {
  return variant ? LoadTemplate<BabyAnimal>(variant, variant->bundleBabyAnimalPrefabPath())
                 : nullptr;
}

ControllerRef AnimalSpawner::LoadAnimalAnimation(AnimalVariantMetaBase* variant,
                                                 AnimalAnimationType type) {
  if (!variant || !IsAtHand(*variant, "animation")) return nullptr;
  const std::string path = variant->bundleAnimalAnimationPath() + "_" + ToString(type);
  AssetBundleMeta* bundle = variant->assetBundleMeta();
  return bundle ? bundle->LoadAsset<AnimatorController>(path + ".overrideController")
                : AnimatorController::Load(path);
}

Animal* AnimalSpawner::InstantiateAnimal(AnimalVariantMetaBase* variant, bool useObjectPool,
                                         AnimalAnimationType type) {
  if (!variant) {
    Log::Error("null animal variant meta");
    return nullptr;
  }
  Animal* original = LoadAnimalPrefab(variant);
  if (!original) {
    Log::Error("{} animalPrefab null", variant->id);
    return nullptr;
  }
  SceneObject* made = useObjectPool ? ObjectPool::Spawn(original->object())
                                    : World::Instantiate(original->object());
  Animal* animal = made ? made->Get<Animal>() : nullptr;
  if (!animal) {
    Log::Error("{} instance is null", variant->id);
    return nullptr;
  }
  animal->animalVariantMeta = variant;
  if (animal->anim) {
    const ControllerRef moves = LoadAnimalAnimation(variant, type);
    if (moves && moves != animal->anim->controller) animal->anim->SetController(moves);
    animal->anim->SetEnabled(true);
  }
  made->SetActive(true);
  animal->SetEnabled(true);
  return animal;
}

BabyAnimal* AnimalSpawner::InstantiateBabyAnimal(AnimalVariantMetaBase* variant) {
  if (!variant) {
    Log::Error("null animal variant meta");
    return nullptr;
  }
  BabyAnimal* original = LoadAnimalBabyPrefab(variant);
  if (!original) {
    Log::Error("{} animalPrefab null", variant->id);
    return nullptr;
  }
  BabyAnimal* baby = World::Instantiate(original);
  baby->animalVariantMeta = variant;
  baby->object()->SetActive(true);
  baby->SetEnabled(true);
  return baby;
}

void AnimalSpawner::InitialSpawnWave() { NotBuilt("AnimalSpawner::InitialSpawnWave"); }
Animal* AnimalSpawner::SpawnAnimal(GenusName, Vec3, int, bool, float, bool) {
  NotBuilt("AnimalSpawner::SpawnAnimal");
  return {};
}
Animal* AnimalSpawner::SpawnAnimal(AnimalVariantMetaBase*, Vec3, float, bool) {
  NotBuilt("AnimalSpawner::SpawnAnimal");
  return {};
}
Animal* AnimalSpawner::SpawnSpecificAnimal(AnimalVariantMetaBase*) {
  NotBuilt("AnimalSpawner::SpawnSpecificAnimal");
  return {};
}
Animal* AnimalSpawner::SpawnSpecificAnimal(AnimalVariantMetaBase*, float, float, bool) {
  NotBuilt("AnimalSpawner::SpawnSpecificAnimal");
  return {};
}
void AnimalSpawner::SpawnPositionalAnimal(std::shared_ptr<PositionalSpawnData>) {
  NotBuilt("AnimalSpawner::SpawnPositionalAnimal");
}
void AnimalSpawner::RecycleAfterTime(Animal*, float) {
  NotBuilt("AnimalSpawner::RecycleAfterTime");
}
int AnimalSpawner::CurrentGenusSize(const AnimalVariantMetaBase*) const {
  NotBuilt("AnimalSpawner::CurrentGenusSize");
  return {};
}
void AnimalSpawner::EndGame() { NotBuilt("AnimalSpawner::EndGame"); }
AnimalVariantMetaBase* AnimalSpawner::PickVariantFromAnimalMeta(AnimalMeta*, int, bool) {
  NotBuilt("AnimalSpawner::PickVariantFromAnimalMeta");
  return {};
}
AnimalVariantMetaBase* AnimalSpawner::PickVariantFromAnimalMeta(GenusName, int) {
  NotBuilt("AnimalSpawner::PickVariantFromAnimalMeta");
  return {};
}
void AnimalSpawner::DebugAnimalRarity(int) { NotBuilt("AnimalSpawner::DebugAnimalRarity"); }
std::shared_ptr<AssetRequest> AnimalSpawner::LoadAnimalPrefabAsync(AnimalVariantMetaBase*) {
  NotBuilt("AnimalSpawner::LoadAnimalPrefabAsync");
  return {};
}
void AnimalSpawner::UnloadAnimalPrefab(AnimalVariantMetaBase*) {
  NotBuilt("AnimalSpawner::UnloadAnimalPrefab");
}
void AnimalSpawner::UnloadAnimalAnimation(AnimalVariantMetaBase*, AnimalAnimationType) {
  NotBuilt("AnimalSpawner::UnloadAnimalAnimation");
}
void AnimalSpawner::CreateStartingPool(AnimalVariantMetaBase*) {
  NotBuilt("AnimalSpawner::CreateStartingPool");
}
void AnimalSpawner::LoadWorld() { NotBuilt("AnimalSpawner::LoadWorld"); }
void AnimalSpawner::PackUpWorld(bool) { NotBuilt("AnimalSpawner::PackUpWorld"); }
void AnimalSpawner::CreatePoolsForAnimal(AnimalMeta*) {
  NotBuilt("AnimalSpawner::CreatePoolsForAnimal");
}
void AnimalSpawner::PoolBossAnimal(AnimalMeta*) { NotBuilt("AnimalSpawner::PoolBossAnimal"); }
void AnimalSpawner::AssignPooledAnimalAnimator(Animal*, const ControllerRef&) {
  NotBuilt("AnimalSpawner::AssignPooledAnimalAnimator");
}
void AnimalSpawner::OptimiseAnimalResources(AnimalMeta*, AnimalOptimisation) {
  NotBuilt("AnimalSpawner::OptimiseAnimalResources");
}
void AnimalSpawner::OptimiseAnimalResources(AnimalVariantMetaBase*, AnimalOptimisation) {
  NotBuilt("AnimalSpawner::OptimiseAnimalResources");
}
void AnimalSpawner::RecycleAnimal(AnimalVariantMetaBase*) {
  NotBuilt("AnimalSpawner::RecycleAnimal");
}
void AnimalSpawner::DestroyAnimal(AnimalVariantMetaBase*) {
  NotBuilt("AnimalSpawner::DestroyAnimal");
}
void AnimalSpawner::HideNewIndicators() { NotBuilt("AnimalSpawner::HideNewIndicators"); }
void AnimalSpawner::ShowNewIndicators() { NotBuilt("AnimalSpawner::ShowNewIndicators"); }
void AnimalSpawner::ResetNewIndicators() { NotBuilt("AnimalSpawner::ResetNewIndicators"); }
void AnimalSpawner::OnStart() {}
void AnimalSpawner::OnUpdate() {}

}  // namespace game
