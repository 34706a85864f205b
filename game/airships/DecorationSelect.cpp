#include "game/airships/DecorationSelect.h"

#include "engine/core/Log.h"
namespace game {

FIELDS(DecorationSelect)

void DecorationSelect::Selected() { engine::NotBuilt("DecorationSelect::Selected"); }

}  // namespace game
