#include "game/screens/DynamicRecyclingPageHolder.h"

#include "game/screens/DynamicRecyclingListViewItem.h"

namespace game {

FIELDS(DynamicRecyclingPageHolder)

}  // namespace game
