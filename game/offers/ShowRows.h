#pragma once
#include "engine/scene/SceneObject.h"
#include "engine/scene/World.h"
#include "game/Game.h"

namespace game {

// Shows a row for each item: copies of a template that carries a component Row. Those that a longer
// list has left are hidden.
template <class Row, class Items, class Show>
void ShowRows(SceneObject& list, const SceneObject& row, const Items& items, Show show) {
  size_t count = 0;
  for (const auto& item : items) {
    if (count == list.transform()->children().size()) World::Instantiate(&row, &list);
    SceneObject* made = list.transform()->children()[count++]->object();
    made->SetActive(true);
    show(*made->Get<Row>(), item);
  }
  for (; count < list.transform()->children().size(); ++count)
    list.transform()->children()[count]->object()->SetActive(false);
}

}  // namespace game
