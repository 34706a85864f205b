#include "game/animals/AnimalCharger.h"

#include "engine/core/Clock.h"
#include "engine/draw/ParticleSystem.h"
#include "engine/scene/ObjectPool.h"
#include "engine/scene/SceneObject.h"
#include "game/core/Auto.h"
#include "game/core/Helper2D.h"
#include "game/course/EffectsEvent.h"
#include "game/run/CameraController.h"

namespace game {

FIELDS(AnimalCharger, chargeEffect, chargeTrailEffect, alwaysCharge, chargeDuration,
       chargeDurationBonus, maxSpeedBoost, chargeSpeedBonus, minSpeedBoost, gracePeriod,
       anticpationLength)

// Given back however the charge ends.
struct AnimalCharger::Strength {
  explicit Strength(AnimalCharger* a) : animal(a) {
    a->anticipatingCharge = a->smashAnimals = true;
    a->smashStrength *= 3;
  }
  ~Strength() {
    if (!animal) return;
    animal->anticipatingCharge = animal->smashAnimals = false;
    animal->smashStrength /= 3;
  }
  Strength(const Strength&) = delete;
  Strength& operator=(const Strength&) = delete;
  Ref<AnimalCharger> animal;
};

Routine AnimalCharger::LandingBoost() {
  if (Stat(UpgradeKeys::special) <= 0 && !alwaysCharge) {
    co_await Animal::LandingBoost();
    co_return;
  }
  const Strength strength(this);
  landingBoost = -20;
  co_await Auto::Wait(anticpationLength);
  anticipatingCharge = false;
  co_await Charge((chargeDurationBonus + chargeDuration) *
                  (Stat(UpgradeKeys::landingBoostLengthModifier) + 1));
  if (state == AnimalState::ridden) co_await Auto::Wait(gracePeriod);
}

Routine AnimalCharger::Charge(float length) {
  struct LooseCamera {
    float usual = CameraController::Instance()->lerpSpeed;
    ~LooseCamera() {
      if (CameraController::InstanceExists()) CameraController::Instance()->lerpSpeed = usual;
    }
  };
  const auto play = [&](const Ref<EffectsEvent>& effect, float z, float seconds) {
    Ref<EffectsEvent> made;
    if (!effect) return made;
    const Quat rotation =
        chargeEffect ? chargeEffect->transform()->rotation() : effect->transform()->rotation();
    made = ObjectPool::Spawn(effect->object(), {0, 1, z}, rotation, object())->Get<EffectsEvent>();
    made->TriggerEffect(this, seconds);
    return made;
  };
  ShowSpecial(1);
  play(chargeEffect, 1, length);
  const Ref<EffectsEvent> trail = play(chargeTrailEffect, -1, length + 0.3f);
  {
    const LooseCamera camera;
    for (float left = length; left > 0 && state == AnimalState::ridden; left -= Clock::dt()) {
      const float part = left / length;
      landingBoost = Helper2D::Map(part, 1, 0, maxSpeedBoost + chargeSpeedBonus, minSpeedBoost);
      CameraController::Instance()->lerpSpeed = Helper2D::Map(part, 1, 0, 0.075f, camera.usual);
      co_await NextFrame();
    }
  }
  if (trail && trail->particles) trail->particles->Stop(true, false);
  landingBoost = 0;
  ShowSpecial(0);
}

void AnimalCharger::Turn(float input) {
  if (!anticipatingCharge) Animal::Turn(input);
}
void AnimalCharger::CalculateCurrentAngle() {
  if (!anticipatingCharge) Animal::CalculateCurrentAngle();
}
void AnimalCharger::ObstacleCrash(Obstacle* obstacle, bool) {
  Animal::ObstacleCrash(obstacle, smashAnimals);
}

}  // namespace game
