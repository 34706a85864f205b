#include "game/animals/AnimalFrontCollider.h"

#include "engine/physics/Collider.h"
#include "game/animals/Animal.h"

namespace game {

FIELDS(AnimalFrontCollider, slidingLayers)

void AnimalFrontCollider::OnCreate() { parentAnimal = GetInParents<Animal>(); }
void AnimalFrontCollider::OnTriggerEnter(Collider* other) { parentAnimal->RidingCollision(other); }
void AnimalFrontCollider::OnTriggerStay(Collider* other) {
  if (slidingLayers & (1u << other->object()->layer())) parentAnimal->RidingCollision(other);
}

}  // namespace game
