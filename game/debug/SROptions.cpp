#include "game/debug/SROptions.h"

#include "engine/core/Log.h"

namespace game {

void SROptions::OpenConsole() { engine::NotBuilt("SROptions::OpenConsole"); }

}  // namespace game
