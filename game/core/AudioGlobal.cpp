#include "game/core/AudioGlobal.h"

#include "engine/core/Log.h"

namespace game {

void AudioGlobal::StartLoveCounter(bool) { NotBuilt("AudioGlobal::StartLoveCounter"); }
void AudioGlobal::StopLoveCounter() { NotBuilt("AudioGlobal::StopLoveCounter"); }
void AudioGlobal::StopFXMissionTimer() { NotBuilt("AudioGlobal::StopFXMissionTimer"); }
void AudioGlobal::SwitchToUnpaused(float) { NotBuilt("AudioGlobal::SwitchToUnpaused"); }

}  // namespace game
