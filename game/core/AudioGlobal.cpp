#include "game/core/AudioGlobal.h"

#include "engine/core/Log.h"

namespace game {

void AudioGlobal::StartLoveCounter(bool) { NotBuilt("AudioGlobal::StartLoveCounter"); }
void AudioGlobal::FXAnimalHover(SceneObject*) { NotBuilt("AudioGlobal::FXAnimalHover"); }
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

void AudioGlobal::StartMusicGame(float) { NotBuilt("AudioGlobal::StartMusicGame"); }
void AudioGlobal::PlayerJump() { NotBuilt("AudioGlobal::PlayerJump"); }
void AudioGlobal::PlayerFall() { NotBuilt("AudioGlobal::PlayerFall"); }
void AudioGlobal::PlayerLand() { NotBuilt("AudioGlobal::PlayerLand"); }
void AudioGlobal::LassoWhip() { NotBuilt("AudioGlobal::LassoWhip"); }
void AudioGlobal::MountedCrash() { NotBuilt("AudioGlobal::MountedCrash"); }
void AudioGlobal::JumpingCrash() { NotBuilt("AudioGlobal::JumpingCrash"); }
void AudioGlobal::WallCrash() { NotBuilt("AudioGlobal::WallCrash"); }
void AudioGlobal::FallCrash() { NotBuilt("AudioGlobal::FallCrash"); }
void AudioGlobal::FireCrash() { NotBuilt("AudioGlobal::FireCrash"); }
void AudioGlobal::AnimalPurr() { NotBuilt("AudioGlobal::AnimalPurr"); }
void AudioGlobal::FireIgnite() { NotBuilt("AudioGlobal::FireIgnite"); }
void AudioGlobal::UpdateOnFire(int) { NotBuilt("AudioGlobal::UpdateOnFire"); }
void AudioGlobal::FireExtinguish() { NotBuilt("AudioGlobal::FireExtinguish"); }
void AudioGlobal::StopPlayerFire() { NotBuilt("AudioGlobal::StopPlayerFire"); }
void AudioGlobal::UIRevive() { NotBuilt("AudioGlobal::UIRevive"); }
void AudioGlobal::ReviveRooster() { NotBuilt("AudioGlobal::ReviveRooster"); }
Routine AudioGlobal::BarkDelayed(float, Ref<SceneObject>, GenusName, std::string, float, bool,
                                 bool) {
  NotBuilt("AudioGlobal::BarkDelayed");
  co_return;
}

void AudioGlobal::SwitchToPaused(float) { NotBuilt("AudioGlobal::SwitchToPaused"); }
void AudioGlobal::ZooToGame() { NotBuilt("AudioGlobal::ZooToGame"); }
void AudioGlobal::GameToZoo(ZooAirshipBase*) { NotBuilt("AudioGlobal::GameToZoo"); }
void AudioGlobal::GameToGame(Area) { NotBuilt("AudioGlobal::GameToGame"); }
void AudioGlobal::ChangeMusicZoo(ZooAirshipType) { NotBuilt("AudioGlobal::ChangeMusicZoo"); }
void AudioGlobal::InitPlayerFeet() { NotBuilt("AudioGlobal::InitPlayerFeet"); }
void AudioGlobal::StartGalvorne() { NotBuilt("AudioGlobal::StartGalvorne"); }
void AudioGlobal::UIReviveCount() { NotBuilt("AudioGlobal::UIReviveCount"); }
void AudioGlobal::UIReviveCountFail() { NotBuilt("AudioGlobal::UIReviveCountFail"); }

}  // namespace game
