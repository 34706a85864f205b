/*
 * Lists pages of unequal height with a ring of reusable holders. SetVirtualPages stores the pages
 * and refreshes; the overrides supply the base class with heights and rows, and UpdateChild puts
 * one page into one slot, keeping the item there if it came from the same template. Positions rest
 * on HeightBefore, which adds up the pages above on each call. Snapping and scrolling share
 * GetPageScrollPosition as their target.
 */
#include "game/screens/DynamicRecyclingListView.h"

#include <cmath>

#include "engine/core/Clock.h"
#include "engine/scene/RectTransform.h"
#include "engine/scene/World.h"
#include "engine/ui/ScrollRect.h"
#include "game/core/Ease.h"
#include "game/screens/DynamicRecyclingListViewItem.h"
#include "game/screens/DynamicRecyclingPageHolder.h"

namespace game {

FIELDS(DynamicRecyclingListView, paddingTop, paddingBottom, OnPageCreated)

void DynamicRecyclingListView::SetVirtualPages(std::vector<VirtualPage> pages) {
  virtualPages = std::move(pages);
  Refresh();
}

void DynamicRecyclingListView::Refresh(float) {
  ignoreScrollChange = true;
  UpdateContentHeight();
  ignoreScrollChange = false;
  ReorganiseContent(true);
}

// An index equal to the page count gives the height of all pages, and a negative one gives 0; a
// larger one makes at() throw.
float DynamicRecyclingListView::HeightBefore(int pageIdx) const {
  float sum = 0;
  for (int i = 0; i < pageIdx; ++i) sum += virtualPages.at(static_cast<size_t>(i)).pageSize;
  return sum;
}
float DynamicRecyclingListView::ContentHeight() const {
  return paddingTop + HeightBefore(TotalRows()) + paddingBottom;
}
// Pages without height are passed over; the result is 0 when no page has any.
float DynamicRecyclingListView::SmallestRow() const {
  float smallest = 0;
  for (const VirtualPage& p : virtualPages)
    if (p.pageSize > 0 && (smallest == 0 || p.pageSize < smallest)) smallest = p.pageSize;
  return smallest;
}
// Gives the row before the one at the offset. With heights 100, 200 and 100, an offset of 150 lies
// in row 1 and gives 0; an offset within row 0 gives -1, and one past the end gives 1.
int DynamicRecyclingListView::FirstRowAt(float offset) const {
  if (offset < 0) return -1;
  float end = 0;
  for (int i = 0; i < TotalRows(); ++i) {
    end += virtualPages[static_cast<size_t>(i)].pageSize;
    if (end > offset) return i - 1;
  }
  return TotalRows() - 2;
}

DynamicRecyclingPageHolder* DynamicRecyclingListView::GeneratePrefabHolder(RectTransform* below) {
  SceneObject* holder = World::Create("PageHolder", below->object(), true);
  // Stretched along the top edge, so a negative y is the distance down from the top.
  holder->rect()->SetAnchors({0, 1}, {1, 1});
  holder->rect()->SetPivot({0, 1});
  holder->rect()->SetSizeDelta({0, 0});
  // Stays hidden until UpdateChild gives it a page.
  holder->SetActive(false);
  return holder->Add<DynamicRecyclingPageHolder>();
}
void DynamicRecyclingListView::GrowRing(int size, RectTransform* below) {
  while (RingSize() < size) childItems.emplace_back(GeneratePrefabHolder(below));
}

void DynamicRecyclingListView::UpdateChild(int slot, int pageIdx) {
  DynamicRecyclingPageHolder& holder = *childItems[static_cast<size_t>(slot)];
  const VirtualPage* page =
      pageIdx >= 0 && pageIdx < TotalRows() ? &virtualPages[static_cast<size_t>(pageIdx)] : nullptr;
  // A slot outside the list, or a page without a template, is only hidden; its item is kept for
  // later use.
  if (!page || !page->pagePrefab) {
    holder.object()->SetActive(false);
    return;
  }
  const SceneObject& original = *page->pagePrefab;
  // Items are matched to templates by name, which is why a new item takes its template's name
  // below. Different templates therefore need different names.
  if (!holder.page || holder.page->object()->name() != original.name()) {
    if (holder.page) World::Destroy(holder.page->object());
    SceneObject* made = World::Instantiate(&original, holder.object());
    made->SetName(original.name());
    holder.page = made->Get<DynamicRecyclingListViewItem>();
    made->transform()->SetLocalScale(1);
    // Fires for new items only, before they are told which page to show.
    OnPageCreated.Invoke(Ref<Object>(holder.page.get()));
  }
  // A page that stretches over the list's width keeps its own place along it.
  const RectTransform& shape = *original.rect();
  const bool stretches = shape.anchorMin().x != shape.anchorMax().x;
  RectTransform* item = holder.page->object()->rect();
  // Read before the reset below, which would lose it.
  const Vec2 own = item->anchoredPosition();
  item->SetLocalPosition(Vec3(0));
  if (stretches) item->SetAnchoredPosition({own.x, item->anchoredPosition().y});

  RectTransform* place = holder.object()->rect();
  place->SetHeight(page->pageSize);
  // With 300 of pages above, a top padding of 20 and a template 100 high with its pivot at 0.5, y
  // is -(300 + 20 + 50) = -370.
  place->SetAnchoredPosition(
      {stretches ? 0 : shape.pivot().x * shape.width(),
       -(HeightBefore(pageIdx) + paddingTop + shape.height() * (1 - shape.pivot().y))});
  holder.object()->SetActive(true);
  holder.page->object()->SetActive(true);
  // Comes first, so that OnPageLoaded can already rely on ParentList and PageIndex.
  holder.page->NotifyCurrentAssignment(this, pageIdx);
  holder.page->OnPageLoaded(*page, pageIdx);
}

float DynamicRecyclingListView::GetPageScrollPosition(int pageIdx) {
  float top = paddingTop + HeightBefore(pageIdx);
  // An index equal to the page count has no middle, so it aims at the end of the last page.
  if (pageIdx < TotalRows()) top += virtualPages[static_cast<size_t>(pageIdx)].pageSize / 2;
  return PositionCentring(top);
}
float DynamicRecyclingListView::GetPagePosition(int pageIdx) {
  return HeightBefore(pageIdx) + virtualPages.at(static_cast<size_t>(pageIdx)).pageSize / 2 -
         Offset();
}

void DynamicRecyclingListView::SnapToPage(int pageIdx) {
  scrollRect()->SetVerticalPosition(GetPageScrollPosition(pageIdx));
}
Routine DynamicRecyclingListView::ScrollToPage(int pageIdx, float scrollScale) {
  return StartRoutine(ScrollToPageCoroutine(pageIdx, scrollScale));
}
Routine DynamicRecyclingListView::ScrollToPageCoroutine(int pageIdx, float scrollScale) {
  co_await UnscaledSeconds(0.01);
  // Read after the wait, so that layout changes made meanwhile still count.
  const float target = GetPageScrollPosition(pageIdx);
  const float start = scrollRect()->normalisedPosition(ScrollRect::kVertical);
  const float range = target - start;
  // Time grows with the root of the distance: at scale 1, a range of 0.25 takes 0.8 s and a range
  // of 1 takes 1.3 s. A scale of 0 skips the loop and jumps to the target.
  const float duration = (std::sqrt(std::abs(range)) + 0.3f) * scrollScale;
  for (float elapsed = 0; elapsed < duration;) {
    elapsed = std::min(duration, elapsed + Clock::unscaledDt());
    scrollRect()->SetVerticalPosition(start + range * Ease::CubeInOut(elapsed / duration));
    co_await NextFrame();
  }
  scrollRect()->SetVerticalPosition(target);
}

}  // namespace game
