#include "game/airships/DecorationShipInfoUI.h"

#include "engine/core/Log.h"

namespace game {

FIELDS(DecorationShipInfoUI)

void DecorationShipInfoUI::Hide() { NotBuilt("DecorationShipInfoUI::Hide"); }

}  // namespace game
