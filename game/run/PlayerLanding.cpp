#include "engine/core/Log.h"
#include "game/animals/Animal.h"
#include "game/course/EffectsEvent.h"
#include "game/course/Obstacle.h"
#include "game/run/Player.h"
#include "game/zoo/BabyAnimal.h"

namespace game {

void Player::Land() { NotBuilt("Player::Land"); }
Routine Player::LandingSequence(Ref<Animal>) {
  NotBuilt("Player::LandingSequence");
  co_return;
}
void Player::Ride(Animal*, bool) { NotBuilt("Player::Ride"); }
void Player::LandingShockwave(bool) { NotBuilt("Player::LandingShockwave"); }
void Player::SendBuckShockWave() { NotBuilt("Player::SendBuckShockWave"); }
void Player::SetPlayerBuckAnim(float) { NotBuilt("Player::SetPlayerBuckAnim"); }
void Player::SetSittingAnim() { NotBuilt("Player::SetSittingAnim"); }
void Player::JumpingCrash(bool, bool, const std::string&) { NotBuilt("Player::JumpingCrash"); }
void Player::JumpingCrashTutorial() { NotBuilt("Player::JumpingCrashTutorial"); }
void Player::MountedCrash(bool, const std::string&, bool) { NotBuilt("Player::MountedCrash"); }
void Player::FallCrash() { NotBuilt("Player::FallCrash"); }
void Player::EatenCrash() { NotBuilt("Player::EatenCrash"); }
Routine Player::Bounce() {
  NotBuilt("Player::Bounce");
  co_return;
}
void Player::StartFire() { NotBuilt("Player::StartFire"); }
void Player::StopFire(bool) { NotBuilt("Player::StopFire"); }
void Player::StartBoost() { NotBuilt("Player::StartBoost"); }
void Player::StopBoost() { NotBuilt("Player::StopBoost"); }

}  // namespace game
