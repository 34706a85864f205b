/*
 * Remembers which list and page a reused item now serves; each assignment overwrites both.
 */
#include "game/screens/DynamicRecyclingListViewItem.h"

namespace game {

FIELDS(DynamicRecyclingListViewItem)

void DynamicRecyclingListViewItem::NotifyCurrentAssignment(DynamicRecyclingListView* list,
                                                           int index) {
  parentList = list;
  pageIndex = index;
}

}  // namespace game
