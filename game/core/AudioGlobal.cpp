#include "game/core/AudioGlobal.h"

#include "engine/core/Log.h"

namespace game {

void AudioGlobal::StartLoveCounter(bool) { NotBuilt("AudioGlobal::StartLoveCounter"); }
void AudioGlobal::StopLoveCounter() { NotBuilt("AudioGlobal::StopLoveCounter"); }
void AudioGlobal::StopFXMissionTimer() { NotBuilt("AudioGlobal::StopFXMissionTimer"); }
void AudioGlobal::SwitchToUnpaused(float) { NotBuilt("AudioGlobal::SwitchToUnpaused"); }
void AudioGlobal::Bark(SceneObject*, GenusName, const std::string&, float, bool, bool) {
  NotBuilt("AudioGlobal::Bark");
}
void AudioGlobal::AnimalLand(SceneObject*, float) {}
void AudioGlobal::EmitSpecialStart(Animal*) { NotBuilt("AudioGlobal::EmitSpecialStart"); }
void AudioGlobal::EmitSpecialStop(Animal*) { NotBuilt("AudioGlobal::EmitSpecialStop"); }
void AudioGlobal::StartSliding() { NotBuilt("AudioGlobal::StartSliding"); }
void AudioGlobal::StopSliding() { NotBuilt("AudioGlobal::StopSliding"); }
void AudioGlobal::StartFallCrash() { NotBuilt("AudioGlobal::StartFallCrash"); }
void AudioGlobal::EnterWeb() { NotBuilt("AudioGlobal::EnterWeb"); }

}  // namespace game
