#include "game/screens/RecyclingListBase.h"

#include <cmath>

#include "engine/scene/RectTransform.h"
#include "engine/ui/ScrollRect.h"

namespace game {

FIELDS(RecyclingListBase, PreAllocHeight)

ScrollRect* RecyclingListBase::scrollRect() {
  if (!scrollRect_) scrollRect_ = Get<ScrollRect>();
  return &*scrollRect_;
}
float RecyclingListBase::ViewportHeight() { return scrollRect()->view()->height(); }
float RecyclingListBase::Offset() { return scrollRect()->content->anchoredPosition().y; }
float RecyclingListBase::BuildHeight() { return std::max(ViewportHeight(), PreAllocHeight); }

int RecyclingListBase::WrapChildIndex(int i) const {
  const int size = RingSize();
  while (i < 0) i += size;
  return i % size;
}

void RecyclingListBase::OnEnable() {
  scrollCall_ = scrollRect()->onValueChanged.Add(this, [this] { OnScrollChanged(); });
  ignoreScrollChange = false;
}
void RecyclingListBase::OnDisable() {
  if (scrollRect_) scrollRect_->onValueChanged.Remove(scrollCall_);
}

// The window may have become taller while nobody scrolls.
void RecyclingListBase::OnLateUpdate() {
  if (RingSize() > 0 && BuildHeight() > previousBuildHeight) ReorganiseContent(false);
}

void RecyclingListBase::OnScrollChanged() {
  if (!ignoreScrollChange) ReorganiseContent(false);
}

void RecyclingListBase::UpdateContentHeight() { scrollRect()->content->SetHeight(ContentHeight()); }

bool RecyclingListBase::CheckChildItems() {
  const float height = BuildHeight();
  if (SmallestRow() <= 0 || (RingSize() > 0 && height <= previousBuildHeight)) return false;
  const int size = RoundToInt(height / SmallestRow() + 0.5f) + 2;
  GrowRing(std::max(size, RingSize()), scrollRect()->content.get());
  previousBuildHeight = height;
  return true;
}

void RecyclingListBase::ReorganiseContent(bool clearContents) {
  if (clearContents) scrollRect()->StopMovement();
  const bool rebuilt = CheckChildItems();
  const int size = RingSize();
  if (size == 0) return;
  const int first = TotalRows() > 0 ? FirstRowAt(Offset()) : -1;
  const int shift = first - sourceDataRowStart;
  if (clearContents || rebuilt || std::abs(shift) >= size) {
    childBufferStart = 0;
    sourceDataRowStart = first;
    for (int i = 0; i < size; ++i) UpdateChild(i, first + i);
    return;
  }
  for (int k = 0; k < shift; ++k)
    UpdateChild(WrapChildIndex(childBufferStart + k), sourceDataRowStart + size + k);
  for (int k = 1; k <= -shift; ++k)
    UpdateChild(WrapChildIndex(childBufferStart - k), sourceDataRowStart - k);
  childBufferStart = (childBufferStart + shift) % size;
  sourceDataRowStart = first;
}

float RecyclingListBase::PositionCentring(float fromTop) {
  const float view = ViewportHeight(), hidden = ContentHeight() - view;
  if (hidden == 0) return 0;
  const float offset = Clamp(fromTop - view / 2, 0.0f, std::max(0.0f, hidden));
  return Clamp01(1 - offset / hidden);
}

}  // namespace game
