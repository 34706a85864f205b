#include "game/course/UnscaledTimeParticle.h"

#include "engine/core/Clock.h"
#include "engine/draw/ParticleSystem.h"

namespace game {

FIELDS(UnscaledTimeParticle)

void UnscaledTimeParticle::OnCreate() { ps = Get<ParticleSystem>(); }
void UnscaledTimeParticle::OnUpdate() {
  if (Clock::timeScale() < 0.01f) ps->Advance(Clock::unscaledDt());
}

}  // namespace game
