#include "game/animals/DigPfx.h"

#include "engine/draw/ParticleSystem.h"
#include "engine/scene/SceneObject.h"
#include "game/core/sound/AudioGlobal.h"

namespace game {

FIELDS(DigPfx, pfxList)

void DigPfx::EnablePfx() {
  object()->SetActive(true);
  for (const auto& particles : pfxList) particles->Play();
  AudioGlobal::StartDigging();
}

void DigPfx::DisablePfx(bool disableDiggingAudio) {
  if (disableDiggingAudio) AudioGlobal::StopDigging();
  object()->SetActive(false);
}

void DigPfx::PausePfx() {
  AudioGlobal::StopDigging();
  for (const auto& particles : pfxList) particles->Pause();
}

}  // namespace game
