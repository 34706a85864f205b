#include "game/progression/npsUIAreaSelection.h"

#include "engine/core/Log.h"

namespace game {

FIELDS(npsUIAreaSelection)

void npsUIAreaSelection::Initialise() { engine::NotBuilt("npsUIAreaSelection::Initialise"); }
void npsUIAreaSelection::Cleanup() { engine::NotBuilt("npsUIAreaSelection::Cleanup"); }

}  // namespace game
