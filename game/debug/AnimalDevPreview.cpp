#include "game/debug/AnimalDevPreview.h"

#include "engine/core/Log.h"
#include "game/animals/Animal.h"
#include "game/core/bundles/AssetBundleManager.h"
#include "game/course/AnimalSpawner.h"
#include "game/run/kinds/AnimalManager.h"
#include "game/run/kinds/AnimalMeta.h"
#include "game/run/kinds/AnimalVariantMeta.h"

namespace game {

FIELDS(AnimalDevPreview, genusToPreview, animalSpacing, flipAnimalDirection)

Routine AnimalDevPreview::Make() {
  const Ref<AnimalMeta> kind = AnimalManager::Instance()->GetAnimalMeta(genusToPreview);
  if (!kind) {
    Log::Error("{0} meta has not been added to the animal manager", ToString(genusToPreview));
    co_return;
  }
  if (const Ref<AssetBundleMeta> bundle = kind->assetBundleMeta()) {
    AssetBundleManager::Instance()->DownloadBundle(bundle.get(),
                                                   AssetBundleDownloadType::MissingContent);
    while (bundle->status != AssetBundleStatus::Loaded) co_await NextFrame();
  }
  for (AnimalVariantMeta* variant : kind->GetVariants()) {
    Animal* animal = AnimalSpawner::Instance()->SpawnAnimal(variant, Vec3(0), 0, true);
    if (!animal) continue;
    animal->transform()->SetParent(transform(), false);
    animal->state = AnimalState::eaten;
    animal->SetEnabled(false);  // it looks for no ground
    animalVariants.emplace_back(animal);
  }
  AnimalSpawner::Instance()->HideNewIndicators();
}

void AnimalDevPreview::OnUpdate() {
  for (size_t i = 0; i < animalVariants.size(); ++i) {
    if (!animalVariants[i]) continue;
    Transform* place = animalVariants[i]->transform();
    place->SetLocalPosition({animalSpacing * static_cast<float>(i), 0, 0});
    place->SetLocalEulerAngles({0, flipAnimalDirection ? 180.0f : 0.0f, 0});
  }
}

}  // namespace game
