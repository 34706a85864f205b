#include "game/animals/AnimalSpider.h"

namespace game {

FIELDS(AnimalSpider)

}  // namespace game
