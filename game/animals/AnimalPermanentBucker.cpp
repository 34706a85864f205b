#include "game/animals/AnimalPermanentBucker.h"

#include "engine/core/Clock.h"
#include "game/run/kinds/AnimalVariantMetaBase.h"

namespace game {

FIELDS(AnimalPermanentBucker, angryBuckArray)

void AnimalPermanentBucker::OnCreate() {
  defaultBuckArray = buckArray;
  Animal::OnCreate();
}

void AnimalPermanentBucker::Ride(bool startingAnimal) {
  buckArray = defaultBuckArray;
  switchBucksNextLanding = false;
  Animal::Ride(startingAnimal);
}

void AnimalPermanentBucker::GetAngry() {
  switchBucksNextLanding = true;
  Animal::GetAngry();
}

void AnimalPermanentBucker::TurnOrBuck() {
  const GenusName kind = animalVariantMeta->genusName();
  const bool steers =
      kind == GenusName::grasshopper || kind == GenusName::kangaroo || kind == GenusName::seal;
  if (steers && Stat(UpgradeKeys::special) > 0 && angryBuckTimer >= buckSize * 0.5f)
    SteerInAir(0.2f);
  BuckFunction();
}

void AnimalPermanentBucker::BuckFunction() {
  if (switchBucksNextLanding && angryBuckTimer <= Clock::dt()) {
    if (!angryBuckArray.empty()) buckArray = angryBuckArray;
    buckArrayCounter %= static_cast<int>(buckArray.size());  // there may be fewer of them
    switchBucksNextLanding = false;
  }
  Animal::BuckFunction();
}

void AnimalPermanentBucker::AnimalCrash(Animal* otherAnimal) {
  const bool below =
      animalVariantMeta->genusName() == GenusName::kangaroo && otherAnimal->IsFlyer();
  if (!below) Animal::AnimalCrash(otherAnimal);
}

}  // namespace game
