#include "game/course/PickupEgg.h"

#include "engine/core/Log.h"

namespace game {

FIELDS(PickupEgg, egg, shine)

void PickupEgg::Collect() { NotBuilt("PickupEgg::Collect"); }
void PickupEgg::OnEnable() {}
bool PickupEgg::ShouldShow() { return false; }
bool PickupEgg::IsMissionActive() { return false; }
void PickupEgg::ShowEgg(bool) {}

}  // namespace game
