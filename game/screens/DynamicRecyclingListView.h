#pragma once
#include <any>
#include <vector>

#include "engine/core/Callbacks.h"
#include "game/screens/RecyclingListBase.h"

namespace game {

class DynamicRecyclingListViewItem;
class DynamicRecyclingPageHolder;

// A long list of pages of different heights. Fill it with SetVirtualPages; each page's template is
// made only when it comes into view, and its item is told what to show.
class DynamicRecyclingListView : public RecyclingListBase {
  COMPONENT(DynamicRecyclingListView, RecyclingListBase)
 public:
  struct VirtualPage {
    float pageSize = 0;           // height in canvas units
    Ref<SceneObject> pagePrefab;  // has a DynamicRecyclingListViewItem at its root
    std::any data;
    template <class T>
    void SetData(T value) {
      data = std::move(value);
    }
    template <class T>
    T GetData() const {  // the type's default when it holds something else
      const T* held = std::any_cast<T>(&data);
      return held ? *held : T();
    }
  };

  float paddingTop = 0, paddingBottom = 0;
  Callbacks OnPageCreated;  // with the item just made from a template

  void SetVirtualPages(std::vector<VirtualPage> pages);
  void Refresh(float scrollScale = 1);
  void SnapToPage(int pageIdx);
  Routine ScrollToPage(int pageIdx, float scrollScale = 1);
  // The same for another sequence to wait for.
  Routine ScrollToPageCoroutine(int pageIdx, float scrollScale);

  float GetPageScrollPosition(int pageIdx);
  float GetPagePosition(int pageIdx);  // of the page's middle below the top of the window
  // The page that holds this data, a progression node for example; -1 when none does.
  template <class T>
  int GetFocusedIndex(const T& data) const {
    for (int i = 0; data != T() && i < TotalRows(); ++i) {
      const T* held = std::any_cast<T>(&virtualPages[static_cast<size_t>(i)].data);
      if (held && *held == data) return i;
    }
    return -1;
  }

  std::vector<VirtualPage> virtualPages;
  std::vector<Ref<DynamicRecyclingPageHolder>> childItems;

 protected:
  int TotalRows() const override { return static_cast<int>(virtualPages.size()); }
  float ContentHeight() const override;
  float SmallestRow() const override;
  int FirstRowAt(float offset) const override;
  void UpdateChild(int slot, int pageIdx) override;
  int RingSize() const override { return static_cast<int>(childItems.size()); }
  void GrowRing(int size, RectTransform* below) override;

 private:
  float HeightBefore(int pageIdx) const;
  DynamicRecyclingPageHolder* GeneratePrefabHolder(RectTransform* below);
};

}  // namespace game
