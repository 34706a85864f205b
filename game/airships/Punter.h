#pragma once
#include "engine/core/Names.h"
#include "game/Game.h"
#include "game/airships/PunterCarriage.h"

namespace game {

NAMED_ENUM(punterState, looking, walking, mergingIn, mergingOut, running, runToCarriage)

// One visitor of the zoo: runs in through the gate, walks after its carriage, steps aside to look.
class Punter : public Component {
  COMPONENT(Punter, Component)
 public:
  void Init(bool enterFromShip, bool extraSpeedBoost, int tourType);
  void SelectNewCarriage();
  void SetWalkingTarget();

  punterState currentState = punterState::looking;
  Ref<PunterCarriage> targetCarriage;
};

}  // namespace game
