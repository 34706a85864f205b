#include "game/zoo/AnimalInfoViewer.h"

#include "engine/core/Log.h"

namespace game {

FIELDS(AnimalInfoViewer)

void AnimalInfoViewer::Hide() { NotBuilt("AnimalInfoViewer::Hide"); }

}  // namespace game
