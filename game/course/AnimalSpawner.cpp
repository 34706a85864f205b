#include "game/course/AnimalSpawner.h"

#include "engine/animation/Animator.h"
#include "engine/core/Log.h"
#include "engine/scene/ObjectPool.h"
#include "engine/scene/Templates.h"
#include "engine/scene/World.h"
#include "game/animals/Animal.h"
#include "game/core/AssetBundleMeta.h"
#include "game/run/AnimalVariantMetaBase.h"
#include "game/zoo/BabyAnimal.h"

namespace game {

FIELDS(AnimalSpawner)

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

Animal* AnimalSpawner::SpawnSpecificAnimal(AnimalVariantMetaBase*, float, float, bool) {
  NotBuilt("AnimalSpawner::SpawnSpecificAnimal");
  return nullptr;
}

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
