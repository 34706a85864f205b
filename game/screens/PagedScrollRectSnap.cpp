#include "game/screens/PagedScrollRectSnap.h"

#include <glm/geometric.hpp>

#include "engine/core/Clock.h"
#include "engine/ui/ScrollRect.h"

namespace game {

FIELDS(PagedScrollRectSnap, inertiaCutoff, lerpSpeed)

ScrollRect* PagedScrollRectSnap::scrollRect() {
  if (!scrollRect_) scrollRect_ = Get<ScrollRect>();
  return &*scrollRect_;
}
int PagedScrollRectSnap::Axis() {
  return scrollRect()->horizontal ? ScrollRect::kHorizontal : ScrollRect::kVertical;
}

void PagedScrollRectSnap::OnStart() { pageCount = scrollRect()->content->childCount() - 1; }

float PagedScrollRectSnap::GetClosestNormalizedPosition() {
  if (pageCount < 1) return 0;
  const auto pages = static_cast<float>(pageCount);
  return static_cast<float>(RoundToInt(scrollRect()->normalisedPosition(Axis()) * pages)) / pages;
}

void PagedScrollRectSnap::OnLateUpdate() {
  if (scrollRect()->dragging() || pageCount < 1 ||
      glm::length(scrollRect()->velocity) > inertiaCutoff)
    return;
  const float at = scrollRect()->normalisedPosition(Axis());
  scrollRect()->SetNormalisedPosition(
      Axis(), Lerp(at, GetClosestNormalizedPosition(), lerpSpeed * Clock::unscaledDt()));
}

}  // namespace game
