#include "game/airships/Punter.h"

#include "engine/core/Log.h"

namespace game {

FIELDS(Punter)

void Punter::Init(bool, bool, int) { engine::NotBuilt("Punter::Init"); }

void Punter::SelectNewCarriage() { engine::NotBuilt("Punter::SelectNewCarriage"); }

void Punter::SetWalkingTarget() { engine::NotBuilt("Punter::SetWalkingTarget"); }

}  // namespace game
