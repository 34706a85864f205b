#include "game/animals/Zooming.h"

#include <algorithm>

#include "engine/animation/Animator.h"
#include "engine/core/Clock.h"
#include "game/animals/Animal.h"
#include "game/core/Auto.h"
#include "game/run/kinds/AnimalVariantMetaBase.h"
#include "game/store/VipManager.h"

namespace game {

// A race that was cut short must not speed up the next life.
void Zooming::StartCalm(Animal* animal) {
  if (calmRunSpeed == 0) calmRunSpeed = animal->runSpeedModifier;
  animal->runSpeedModifier = calmRunSpeed;
}

void Zooming::ResetRacing(Animal* animal) const {
  if (!runAnimInGalvorne || !animal->anim) return;
  animal->ShowSpecial(0);
  for (const char* trigger : {"attack", "isCrashed", "isLandedOn", "isBucking", "isWarning",
                              "isGoingWild", "isReset", "isResetIdle", "eaten"})
    animal->anim->ResetTrigger(trigger);
}

Routine Zooming::RaceInHerd(Ref<Animal> animal) {
  if (!animal->anim) co_return;
  for (const char* trigger : {"isLandedOn", "isGoingWild", "isBucking"}) {
    co_await Auto::Wait(0.5f);
    animal->anim->SetTrigger(trigger);
  }
  animal->ShowSpecial(0.8f);
}

Routine Zooming::Race(Ref<Animal> animal, bool vip, float looks) {
  constexpr float kCoinsEvery = 2;  // seconds
  const auto stat = [&](UpgradeKeys key) { return vip ? animal->VipStat(key) : animal->Stat(key); };
  const float coins = stat(UpgradeKeys::specialCoins);
  const float speedUp = stat(UpgradeKeys::zoomSpeedMultiplier);
  if (vip)
    coinsFromGoingMaxSpeed =
        VipManager::Instance()->animalPropertyController.GetCoinsFromGoingMaxSpeed(
            animal->animalVariantMeta->id, UpgradeKeys::specialCoins, coinsFromGoingMaxSpeed);
  const float calm = animal->runSpeedModifier;
  currentZoom = zoomSpeedStart;
  animal->runSpeedModifier = zoomSpeedStart * calm;
  for (float coinTimer = kCoinsEvery; animal->state == AnimalState::ridden;) {
    const float dt = Clock::dt();
    if (currentZoom < zoomMax) currentZoom += zoomAccelerationRate * dt;
    if (coinsFromGoingMaxSpeed) {
      coinTimer -= dt;
      if (coinTimer < 0) {
        coinTimer = kCoinsEvery;
        animal->PayCoins(coins, animal->transform()->position() + Vec3(0, 3, 3));
      }
    }
    const float progress = (currentZoom - zoomSpeedStart) / (zoomMax - zoomSpeedStart);
    if (!ignoreZoomAnimation) animal->ShowSpecial(std::min(looks * progress, 1.0f));
    animal->runSpeedModifier = calm + speedUp * calm * (currentZoom - 1);
    co_await NextFrame();
  }
  animal->ShowSpecial(0);
  animal->runSpeedModifier = calm;
}

}  // namespace game
