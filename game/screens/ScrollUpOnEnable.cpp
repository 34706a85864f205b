#include "game/screens/ScrollUpOnEnable.h"

#include <algorithm>
#include <utility>

#include "engine/ui/Canvas.h"
#include "engine/ui/ScrollRect.h"

namespace game {

FIELDS(ScrollUpOnEnable, scrollRect, scrollContent, scrollForce, scrollDistance, scrollOnce)
HANDLERS(ScrollUpOnEnable, ResetContentPosX, ResetContentPosY)

void ScrollUpOnEnable::OnEnable() { isDue_ = firstVisit || !scrollOnce; }

void ScrollUpOnEnable::OnUpdate() {
  if (!std::exchange(isDue_, false)) return;
  firstVisit = false;
  if (scrollRect) {
    Canvas::Of(*this)->UpdateNow();  // a new screen has no layout yet
    const float hidden = scrollRect->content->height() - scrollRect->view()->height();
    if (hidden > 0) scrollDistance = std::min(scrollDistance, hidden);
    scrollRect->velocity = {0, -scrollForce};
  }
  Place(1, scrollDistance);
}

// From the edge where the contents are fastened.
void ScrollUpOnEnable::Place(int axis, float distance) {
  if (!scrollContent) return;
  Vec2 at = scrollContent->anchoredPosition();
  at[axis] = distance;
  scrollContent->SetAnchoredPosition(at);
}

}  // namespace game
