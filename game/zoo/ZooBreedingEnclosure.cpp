#include "game/zoo/ZooBreedingEnclosure.h"

#include <algorithm>

#include "engine/core/Log.h"
#include "engine/scene/World.h"
#include "game/animals/Animal.h"
#include "game/run/kinds/AnimalVariantMeta.h"
#include "game/screens/UIBackController.h"
#include "game/screens/UIControllerManager.h"
#include "game/zoo/BabyAnimal.h"
#include "game/zoo/BreedingManager.h"
#include "game/zoo/ZooManager.h"

namespace game {

FIELDS(ZooBreedingEnclosure)

void ZooBreedingEnclosure::SetupEnclosureDisplay() {
  const int level = ZooManager::Instance()->GetGenusUpgradeLevel(genus);
  BeginChange();
  ShowSet(builtStuff);
  ShowShelter(level);
  DestroyFences();
  SpawnFences(level + 1);
}

void ZooBreedingEnclosure::OnSelected() {
  shouldCheckForBreedingComplete = true;
  if (!initialSpawnStarted) StartRoutine(SpawnInitialAnimals());
}
void ZooBreedingEnclosure::OnDeselected() { shouldCheckForBreedingComplete = false; }
void ZooBreedingEnclosure::OnUpdate() {
  if (shouldCheckForBreedingComplete) CheckForSuccessfulBreed();
}
void ZooBreedingEnclosure::CheckForSuccessfulBreed() {
  if (UIControllerManager::Instance()->uIBackController().Newest()) return;  // behind the shop
  const auto breeding = BreedingManager::Instance();
  if (breeding->IsPendingSuccessfulBreed()) breeding->HandleSuccessfulBreed();
}

std::vector<Ref<AnimalVariantMetaBase>> ZooBreedingEnclosure::WaitingPairs() const {
  std::vector<Ref<AnimalVariantMetaBase>> parents;
  for (const BreedingItemData& place :
       BreedingManager::Instance()->breedingData.activeBreedList()) {
    AnimalVariantMetaBase* variant = place.activeBreedVariant.get();
    if (!variant)
      Log::Warning("No active breed variant, enclosure = {0}", ToString(genus));
    else if (variant->hasBeenBred().Value() && !variant->IsCantBeBreed())
      Log::Warning("Active breeding variant ({0}) has already been bred", variant->id);
    else if (!dynamic_cast<AnimalVariantMeta*>(variant))
      Log::Error("Active breeding variant ({0}) is not an AnimalVariantMeta", variant->id);
    else
      parents.insert(parents.end(), 2, variant);
  }
  return parents;
}
Routine ZooBreedingEnclosure::SpawnInitialAnimals() {
  if (initialSpawnStarted) co_return;
  BeginPopulation();
  const Ref<ZooBreedingEnclosure> self = this;
  auto parents = WaitingPairs();
  parents.resize(std::min(parents.size(), animalSpawnPoints.size()));
  for (size_t i = 0; i < parents.size(); ++i) {
    co_await StartRoutine(SpawnAnimalCoroutine(parents[i], static_cast<int>(i), false));
    if (!self) co_return;
  }
  while (self && spawnedCount < static_cast<int>(parents.size())) co_await NextFrame();
  if (self) allAnimalsSpawned = true;
}

void ZooBreedingEnclosure::ClearEnclosureOfAnimals() {
  const auto clear = [](auto& list) {
    std::erase_if(list, [](const auto& animal) {
      if (animal && BreedingManager::Instance()->breedingData.IsActiveBreedVariant(
                        animal->animalVariantMeta.get()))
        return false;
      if (animal) World::Destroy(animal->object());
      return true;
    });
  };
  clear(animalList);
  clear(babyAnimalList);
}
BabyAnimal* ZooBreedingEnclosure::GetBabyInEnclosure(ZooEnclosureSection* enclosure,
                                                     const AnimalVariantMetaBase* breedingVariant) {
  if (enclosure && breedingVariant)
    for (const auto& baby : enclosure->babyAnimalList)
      if (baby && baby->animalVariantMeta && baby->animalVariantMeta->id == breedingVariant->id)
        return baby.get();
  return nullptr;
}

}  // namespace game
