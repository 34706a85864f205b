#include "engine/core/Log.h"
#include "game/animals/Animal.h"
#include "game/course/EffectsEvent.h"
#include "game/course/Obstacle.h"
#include "game/run/Player.h"
#include "game/zoo/BabyAnimal.h"

namespace game {

void Player::RestartPlayer(bool) { NotBuilt("Player::RestartPlayer"); }
void Player::SpawnStartingAnimal() { NotBuilt("Player::SpawnStartingAnimal"); }
void Player::SpawnCompanionAnimal() { NotBuilt("Player::SpawnCompanionAnimal"); }
void Player::InitCompanionAnimal() { NotBuilt("Player::InitCompanionAnimal"); }
void Player::OnZooTransition() { NotBuilt("Player::OnZooTransition"); }
void Player::StartRun() { NotBuilt("Player::StartRun"); }
void Player::StartRunSetup() { NotBuilt("Player::StartRunSetup"); }
Routine Player::StartRunLanding() {
  NotBuilt("Player::StartRunLanding");
  co_return;
}
void Player::ResetTrackedValues() { NotBuilt("Player::ResetTrackedValues"); }
void Player::UpdateSafePosition() { NotBuilt("Player::UpdateSafePosition"); }
Vec3 Player::FindSafeSpawnPlace(float) {
  NotBuilt("Player::FindSafeSpawnPlace");
  return Vec3(0);
}
bool Player::TestSpawnPoint(Vec3) {
  NotBuilt("Player::TestSpawnPoint");
  return false;
}
void Player::SetupRevivePoint() { NotBuilt("Player::SetupRevivePoint"); }
void Player::RevivePlayer() { NotBuilt("Player::RevivePlayer"); }
Routine Player::ReviveBirdSequence(float, Vec3) {
  NotBuilt("Player::ReviveBirdSequence");
  co_return;
}

}  // namespace game
