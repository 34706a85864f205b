#include "game/run/PlayerProximity.h"

#include "engine/physics/Collider.h"
#include "game/animals/Animal.h"
#include "game/run/Player.h"

namespace game {

FIELDS(PlayerProximity, playerOffset)

void PlayerProximity::OnStart() {
  animalsNearPlayer = 0;
  player = Player::Instance();
}

void PlayerProximity::OnUpdate() {
  if (player->state == PlayerState::riding || player->state == PlayerState::flying ||
      player->state == PlayerState::landing)
    transform()->SetPosition(player->transform()->position() + playerOffset);
}

void PlayerProximity::OnTriggerEnter(Collider* other) {
  if (other->GetInParents<Animal>()) ++animalsNearPlayer;
}

void PlayerProximity::OnTriggerExit(Collider* other) {
  if (other->GetInParents<Animal>()) --animalsNearPlayer;
}

}  // namespace game
