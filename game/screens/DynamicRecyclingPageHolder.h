#pragma once
#include "engine/scene/Component.h"
#include "game/Game.h"

namespace game {

class DynamicRecyclingListViewItem;

// A place in the ring of a list of pages.
class DynamicRecyclingPageHolder : public Component {
  COMPONENT(DynamicRecyclingPageHolder, Component)
 public:
  Ref<DynamicRecyclingListViewItem> page;  // what it holds, if anything yet
};

}  // namespace game
