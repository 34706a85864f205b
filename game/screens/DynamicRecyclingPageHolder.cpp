/*
 * Adds no behaviour: the list itself sets and replaces the held page.
 */
#include "game/screens/DynamicRecyclingPageHolder.h"

namespace game {

FIELDS(DynamicRecyclingPageHolder)

}  // namespace game
