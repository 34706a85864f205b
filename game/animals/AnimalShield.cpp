#include "game/animals/AnimalShield.h"

#include "engine/draw/ParticleSystem.h"
#include "engine/physics/Collider.h"
#include "engine/scene/SceneObject.h"
#include "game/core/Auto.h"
#include "game/course/Obstacle.h"

namespace game {

FIELDS(AnimalShield, chargingSmashStrength, chargeParticles)

void AnimalShield::OnCreate() {
  defaultSmashStrength = smashStrength;
  AnimalAngryThrower::OnCreate();
  defaultFrontColliderScale = frontCollider->transform()->localScale();
}

void AnimalShield::Init(Vec3 startPos, float rotation) {
  smashAnimals = true;
  smashStrength = defaultSmashStrength;
  endingShield = false;
  shieldActive = Stat(UpgradeKeys::special) > 0;
  AnimalAngryThrower::Init(startPos, rotation);
}

void AnimalShield::OnUpdate() {
  AnimalAngryThrower::OnUpdate();
  const bool charges = shieldActive && state == AnimalState::ridden;
  smashStrength = charges ? chargingSmashStrength : defaultSmashStrength;
  ShowCharge(charges, defaultFrontColliderScale * Vec3(charges ? 2 : 1, 1, 1), chargeParticles);
}

void AnimalShield::SmashAnimal(Animal* otherAnimal, bool wasSmashedByPlayer) {
  AnimalAngryThrower::SmashAnimal(otherAnimal, wasSmashedByPlayer);
  StartRoutine(EndShield());
}

void AnimalShield::SmashObstacle(Obstacle* obstacle) {
  AnimalAngryThrower::SmashObstacle(obstacle);
  if (obstacle->smashStrength > defaultSmashStrength) StartRoutine(EndShield());
}

Routine AnimalShield::EndShield() {
  if (endingShield) co_return;
  shieldActive = false;
  endingShield = true;
  co_await Auto::WaitUnscaledTime(0.2f);
  endingShield = false;
}

}  // namespace game
