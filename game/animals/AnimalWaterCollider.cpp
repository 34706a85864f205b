#include "game/animals/AnimalWaterCollider.h"

#include "game/animals/Animal.h"

namespace game {

FIELDS(AnimalWaterCollider)

void AnimalWaterCollider::OnCreate() { parentAnimal = GetInParents<Animal>(); }
void AnimalWaterCollider::OnTriggerEnter(Collider* other) {
  parentAnimal->EnterSpecialObstacle(other, true);
}
void AnimalWaterCollider::OnTriggerStay(Collider* other) {
  parentAnimal->StayInSpecialObstacle(other);
}

}  // namespace game
