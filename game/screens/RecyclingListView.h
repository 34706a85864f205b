#pragma once
#include <functional>
#include <vector>

#include "game/screens/RecyclingListBase.h"
#include "game/screens/RecyclingListViewItem.h"

namespace game {

// A long list of equal rows: set ItemCallback, which fills a row, then SetRowCount.
class RecyclingListView : public RecyclingListBase {
  COMPONENT(RecyclingListView, RecyclingListBase)
 public:
  using ItemDelegate = std::function<void(RecyclingListViewItem*, int row)>;
  Ref<RecyclingListViewItem> ChildPrefab;
  float RowPadding = 0;  // between two rows
  ItemDelegate ItemCallback;

  int RowCount() const { return rowCount; }
  void SetRowCount(int count);
  float VerticalNormalizedPosition();
  void SetVerticalNormalizedPosition(float position);

  void Refresh();
  void Refresh(int firstRow, int count);  // those of them that are seen
  void Refresh(RecyclingListViewItem* item);
  void Clear() { SetRowCount(0); }
  void ScrollToRow(int row);
  float GetRowScrollPosition(int row);
  RecyclingListViewItem* GetRowItem(int row) const;  // null when it is not seen
  void DisableAllChildren();
  void ReorganiseContent(bool clearContents) override;

  std::vector<Ref<RecyclingListViewItem>> childItems;

 protected:
  int TotalRows() const override { return rowCount; }
  float ContentHeight() const override;
  float SmallestRow() const override { return RowHeight(); }
  int FirstRowAt(float offset) const override;
  void UpdateChild(int slot, int row) override;
  int RingSize() const override { return static_cast<int>(childItems.size()); }
  void GrowRing(int size, RectTransform* below) override;

 private:
  float RowHeight() const;
  int rowCount = 0;
};

}  // namespace game
