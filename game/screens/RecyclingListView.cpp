#include "game/screens/RecyclingListView.h"

#include "engine/core/Log.h"
#include "engine/scene/RectTransform.h"
#include "engine/scene/World.h"
#include "engine/ui/ScrollRect.h"

namespace game {

FIELDS(RecyclingListView, ChildPrefab, RowPadding)

void RecyclingListView::SetRowCount(int count) {
  if (count == rowCount) return;
  rowCount = count;
  ignoreScrollChange = true;
  UpdateContentHeight();
  ignoreScrollChange = false;
  ReorganiseContent(true);
}

float RecyclingListView::RowHeight() const {
  return RowPadding + ChildPrefab->object()->rect()->height();
}
float RecyclingListView::ContentHeight() const {
  return rowCount == 0 ? 0 : RowHeight() * static_cast<float>(rowCount) - RowPadding;
}
int RecyclingListView::FirstRowAt(float offset) const {
  return static_cast<int>(offset / RowHeight()) - 1;
}

float RecyclingListView::VerticalNormalizedPosition() {
  return scrollRect()->normalisedPosition(ScrollRect::kVertical);
}
void RecyclingListView::SetVerticalNormalizedPosition(float position) {
  scrollRect()->SetVerticalPosition(position);
}

void RecyclingListView::ReorganiseContent(bool clearContents) {
  if (clearContents) SetVerticalNormalizedPosition(1);
  Base::ReorganiseContent(clearContents);
}

void RecyclingListView::GrowRing(int size, RectTransform* below) {
  while (RingSize() < size) {
    childItems.emplace_back(World::Instantiate(ChildPrefab.get(), below->object()));
    childItems.back()->object()->SetActive(false);
  }
}

void RecyclingListView::UpdateChild(int slot, int row) {
  RecyclingListViewItem* item = childItems[static_cast<size_t>(slot)].get();
  if (row < 0 || row >= rowCount) {
    item->object()->SetActive(false);
    return;
  }
  const RectTransform& shape = *ChildPrefab->object()->rect();
  RectTransform* place = item->object()->rect();
  place->SetAnchors({shape.anchorMin().x, 1}, {shape.anchorMax().x, 1});
  place->SetSize({place->width(), shape.height()});
  // A row that stretches over the list's width keeps its own place along it.
  const bool stretches = shape.anchorMin().x != shape.anchorMax().x;
  place->SetAnchoredPosition(
      {stretches ? shape.anchoredPosition().x : shape.pivot().x * shape.width(),
       -(static_cast<float>(row) * RowHeight() + shape.height() * (1 - shape.pivot().y))});
  if (!ItemCallback) {
    Log::Error("RecyclingListView is missing an ItemCallback, cannot function");
    return;
  }
  item->ParentList = this;
  item->CurrentRow = row;
  ItemCallback(item, row);
  item->object()->SetActive(true);
}

void RecyclingListView::Refresh() { ReorganiseContent(true); }
void RecyclingListView::Refresh(int firstRow, int count) {
  for (int i = 0; i < RingSize(); ++i) {
    const RecyclingListViewItem& item = *childItems[static_cast<size_t>(i)];
    if (item.object()->activeSelf() && item.CurrentRow >= firstRow &&
        item.CurrentRow < firstRow + count)
      UpdateChild(i, item.CurrentRow);
  }
}
void RecyclingListView::Refresh(RecyclingListViewItem* item) { Refresh(item->CurrentRow, 1); }

void RecyclingListView::ScrollToRow(int row) {
  SetVerticalNormalizedPosition(GetRowScrollPosition(row));
}
float RecyclingListView::GetRowScrollPosition(int row) {
  return PositionCentring((static_cast<float>(row) + 0.5f) * RowHeight());
}
RecyclingListViewItem* RecyclingListView::GetRowItem(int row) const {
  for (const auto& item : childItems)
    if (item->object()->activeSelf() && item->CurrentRow == row) return item.get();
  return nullptr;
}
void RecyclingListView::DisableAllChildren() {
  for (const auto& item : childItems) item->object()->SetActive(false);
}

}  // namespace game
