#include "game/animals/AnimalZoomerCharge.h"

#include <algorithm>

#include "engine/core/Clock.h"
#include "engine/draw/ParticleSystem.h"
#include "engine/physics/Collider.h"
#include "engine/scene/SceneObject.h"
#include "game/core/Auto.h"
#include "game/course/Obstacle.h"

namespace game {

FIELDS(AnimalZoomerCharge, vulnerableTimerMax, chargingSmashStrength, chargeParticles)

void AnimalZoomerCharge::OnCreate() {
  defaultSmashStrength = smashStrength;
  AnimalZoomer::OnCreate();
  defaultFrontColliderScale = frontCollider->transform()->localScale();
}

void AnimalZoomerCharge::Init(Vec3 startPos, float rotation) {
  endingCharge = false;
  smashAnimals = false;
  smashStrength = defaultSmashStrength;
  AnimalZoomer::Init(startPos, rotation);
}

void AnimalZoomerCharge::OnUpdate() {
  AnimalZoomer::OnUpdate();
  vulnerableTimer -= Clock::dt();
  const bool charges = vulnerableTimer < 0 && state == AnimalState::ridden;
  smashStrength = charges ? chargingSmashStrength : defaultSmashStrength;
  ShowCharge(charges, defaultFrontColliderScale * Vec3(charges ? 3 : 1, 1, 1), chargeParticles);
}

void AnimalZoomerCharge::SmashAnimal(Animal* otherAnimal, bool wasSmashedByPlayer) {
  AnimalZoomer::SmashAnimal(otherAnimal, wasSmashedByPlayer);
  StartRoutine(EndCharge());
}

void AnimalZoomerCharge::SmashObstacle(Obstacle* obstacle) {
  AnimalZoomer::SmashObstacle(obstacle);
  if (obstacle->smashStrength > defaultSmashStrength) StartRoutine(EndCharge());
}

Routine AnimalZoomerCharge::EndCharge() {
  if (endingCharge) co_return;
  endingCharge = true;
  PayCoins(Stat(UpgradeKeys::specialCoins), frontCollider->transform()->position());
  if (currentZoom > zoomSpeedStart)
    currentZoom = std::max(currentZoom - 4 * zoomAccelerationRate, zoomSpeedStart);
  co_await Auto::WaitUnscaledTime(0.2f);
  endingCharge = false;
  vulnerableTimer = vulnerableTimerMax;
}

}  // namespace game
