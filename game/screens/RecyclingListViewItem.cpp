#include "game/screens/RecyclingListViewItem.h"

namespace game {

FIELDS(RecyclingListViewItem)

}  // namespace game
