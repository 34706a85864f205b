#pragma once
#include "engine/scene/Component.h"
#include "game/Game.h"

namespace game {

class RecyclingListView;

// A row of a RecyclingListView, on the root of its template.
class RecyclingListViewItem : public Component {
  COMPONENT(RecyclingListViewItem, Component)
 public:
  Ref<RecyclingListView> ParentList;
  int CurrentRow = -1;
};

}  // namespace game
