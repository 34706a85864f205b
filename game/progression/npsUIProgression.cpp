#include "game/progression/npsUIProgression.h"

#include "engine/core/Log.h"

namespace game {

FIELDS(npsUIProgression)

void npsUIProgression::Initialise() { engine::NotBuilt("npsUIProgression::Initialise"); }
void npsUIProgression::Cleanup() { engine::NotBuilt("npsUIProgression::Cleanup"); }

}  // namespace game
