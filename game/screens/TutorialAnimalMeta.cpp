#include "game/screens/TutorialAnimalMeta.h"

#include "engine/scene/World.h"
#include "game/animals/Animal.h"
#include "game/course/AnimalSpawner.h"
#include "game/run/kinds/AnimalManager.h"
#include "game/run/kinds/AnimalVariantMeta.h"

namespace game {

Animal* TutorialAnimalMeta::Spawn() {
  const auto animals = AnimalManager::Instance();
  AnimalVariantMeta* variant = animalId.empty() ? nullptr : animals->GetAnimalVariant(animalId);
  if (!variant) return nullptr;
  animalInstance =
      AnimalSpawner::Instance()->InstantiateAnimal(variant, false, AnimalAnimationType::game);
  if (animalInstance && !redirectAnimalId.empty())
    if (AnimalVariantMeta* redirect = animals->GetAnimalVariant(redirectAnimalId))
      animalInstance->animalVariantMeta = redirect;
  return animalInstance.get();
}

void TutorialAnimalMeta::Destroy() {
  if (animalInstance) World::Destroy(animalInstance->object());
  animalInstance = nullptr;
}

}  // namespace game
