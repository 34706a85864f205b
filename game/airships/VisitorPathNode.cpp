#include "game/airships/VisitorPathNode.h"

namespace game {

FIELDS(VisitorPathNode)

}  // namespace game
