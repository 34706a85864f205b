#include "game/screens/AnimalStickerMovement.h"

#include "engine/core/Clock.h"
#include "engine/core/Random.h"
#include "engine/scene/Transform.h"

namespace game {

FIELDS(AnimalStickerMovement)

void AnimalStickerMovement::OnStart() {
  timer = Random::Range(0.0f, 1.0f);
  Wobble();
}

void AnimalStickerMovement::OnUpdate() {
  timer -= Clock::dt();
  if (timer >= 0) return;
  timer = Random::Range(0.65f, 1.15f);
  Wobble();
}

void AnimalStickerMovement::Wobble() {
  transform()->SetLocalEulerAngles({0, 0, static_cast<float>(Random::Range(-35, 35))});
}

}  // namespace game
