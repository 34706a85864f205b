#include "game/course/EmitterHook.h"

#include "engine/draw/ParticleSystem.h"

namespace game {

FIELDS(EmitterHook, emitter, particleNumbers)
HANDLERS(EmitterHook, Emit)

void EmitterHook::Emit(int index) {
  const auto at = static_cast<size_t>(index);
  emitter.at(at)->Emit(particleNumbers.at(at));
}

}  // namespace game
