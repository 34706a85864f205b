#include "game/screens/RecyclingListViewItem.h"

#include "game/screens/RecyclingListView.h"

namespace game {

FIELDS(RecyclingListViewItem)

}  // namespace game
