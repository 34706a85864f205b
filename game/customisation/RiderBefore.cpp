#include "game/customisation/RiderBefore.h"

#include "engine/animation/Animator.h"
#include "game/run/Player.h"

namespace game {

RiderBefore::RiderBefore() {
  const auto player = Player::Instance();
  position_ = player->transform()->position();
  rotation_ = player->transform()->localRotation();
  const auto shown = player->anim->CurrentState();
  if (shown.IsName("dead") || shown.IsName("deadBack")) pose_ = shown.name;
  time_ = shown.normalisedTime;
  state_ = player->state;
}

void RiderBefore::Return() const {
  const auto player = Player::Instance();
  player->transform()->SetPosition(position_);
  player->transform()->SetLocalRotation(rotation_);
  player->anim->ResetTrigger("isIdle");  // he has just stepped down
  player->anim->Play(pose_, 0, time_);
  player->state = state_;
}

}  // namespace game
