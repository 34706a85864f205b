#include "game/animals/AnimalZoomer.h"

#include "engine/animation/Animator.h"
#include "game/run/kinds/AnimalVariantMetaBase.h"

namespace game {

FIELDS(AnimalZoomer, zoomSpeedStart, zoomAccelerationRate, zoomMax, runAnimInGalvorne,
       coinsFromGoingMaxSpeed, ignoreZoomAnimation)

void AnimalZoomer::Init(Vec3 startPos, float rotation) {
  StartCalm(this);
  Animal::Init(startPos, rotation);
  if (runAnimInGalvorne) StartRoutine(RaceInHerd(this));
}

void AnimalZoomer::Ride(bool startingAnimal) {
  ResetRacing(this);
  Animal::Ride(startingAnimal);
}

void AnimalZoomer::GetAngry() {
  Animal::GetAngry();
  if (anim && animalVariantMeta->genusName() == GenusName::reindeer)
    anim->SetTrigger("isSprinting");
  StartRoutine(AngryLoop());
}

Routine AnimalZoomer::AngryLoop() { return Race(this, true, 1); }

}  // namespace game
