#include "game/zoo/EndGameBreedAnimialRefresh.h"

#include "game/run/kinds/AnimalVariantMetaBase.h"
#include "game/screens/GoodsPicture.h"

namespace game {

FIELDS(EndGameBreedAnimialRefresh, animalLeft, animalRight)

void EndGameBreedAnimialRefresh::SpawnDisplayAnimals(const AnimalVariantMetaBase* variant) {
  if (!variant) return;
  animalLeft->ShowAnimal(variant->id);
  animalRight->ShowAnimal(variant->id);
}

}  // namespace game
