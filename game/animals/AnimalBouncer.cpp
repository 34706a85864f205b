#include "game/animals/AnimalBouncer.h"

#include "game/run/kinds/AnimalVariantMetaBase.h"

namespace game {

FIELDS(AnimalBouncer)

void AnimalBouncer::AnimalCrash(Animal* otherAnimal) {
  const auto isSheep = [](const Animal* animal) {
    return animal->animalVariantMeta->genusName() == GenusName::sheep;
  };
  if (isSheep(this) && isSheep(otherAnimal) && Stat(UpgradeKeys::special) > 0)
    otherAnimal->BounceKnockback(transform()->position());
  else
    Animal::AnimalCrash(otherAnimal);
}

}  // namespace game
