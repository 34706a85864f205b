#include "game/zoo/ZooEnclosureSection.h"

namespace game {

FIELDS(ZooEnclosureSection)

}  // namespace game
