#include "game/screens/ScrollCell.h"

namespace game {

FIELDS(ScrollCell)

}  // namespace game
