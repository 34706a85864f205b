#include "engine/ui/ScrollRect.h"

#include <algorithm>
#include <glm/geometric.hpp>

#include "engine/core/Clock.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Scrollbar.h"

namespace engine {

FIELDS(ScrollRect, content, viewport, horizontal, vertical, movement, verticalScrollbar,
       onValueChanged)
HANDLERS(ScrollRect, StopMovement, SetVerticalPosition, SetHorizontalPosition)

namespace {
constexpr float kFollow = 0.55f;  // part of the finger's way that contents follow beyond their end
}

RectTransform* ScrollRect::view() const { return viewport ? viewport.get() : object()->rect(); }

Rect ScrollRect::contentArea() const {
  const RectTransform* window = view();
  if (!content || !window) return {};
  const Rect own = content->rect();
  if (content->parent() == window) {
    const Vec2 at(content->localPosition()), scale(content->localScale());
    return {at.x + own.x * scale.x, at.y + own.y * scale.y, own.width * scale.x,
            own.height * scale.y};
  }
  const Vec2 low(window->InverseTransformPoint(content->TransformPoint({own.x, own.y, 0})));
  const Vec2 high(
      window->InverseTransformPoint(content->TransformPoint({own.xMax(), own.yMax(), 0})));
  return {low.x, low.y, high.x - low.x, high.y - low.y};
}

Vec2 ScrollRect::Beyond(Vec2 move) const {
  if (movement == ScrollMovement::Unrestricted || !content || !view()) return Vec2(0);
  const Rect window = view()->rect(), area = contentArea();
  const Vec2 pivot = content->pivot();
  Vec2 back(0);
  for (int axis = 0; axis < 2; ++axis) {
    if (!(axis == 0 ? horizontal : vertical)) continue;
    const float from = axis == 0 ? window.x : window.y, to = from + window.size()[axis];
    float low = (axis == 0 ? area.x : area.y) + move[axis], high = low + area.size()[axis];
    // Contents smaller than the window stay at the side where their pivot is.
    if (const float spare = (to - from) - (high - low); spare > 0) {
      low -= spare * pivot[axis];
      high += spare * (1 - pivot[axis]);
    }
    if (low > from)
      back[axis] = from - low;
    else if (high < to)
      back[axis] = to - high;
    if (std::abs(back[axis]) < 0.01f) back[axis] = 0;
  }
  return back;
}

void ScrollRect::MoveTo(Vec2 position) {
  const Vec2 now = content->anchoredPosition();
  if (!horizontal) position.x = now.x;
  if (!vertical) position.y = now.y;
  content->SetAnchoredPosition(position);
}

float ScrollRect::normalisedPosition(int axis) const {
  if (!content || !view()) return 0;
  const Rect window = view()->rect(), area = contentArea();
  const float hidden = area.size()[axis] - window.size()[axis];
  if (hidden <= 0.01f) return axis == kVertical ? 1.0f : 0.0f;
  return axis == 0 ? (window.x - area.x) / hidden : (window.y - area.y) / hidden;
}

void ScrollRect::SetNormalisedPosition(int axis, float position) {
  if (!content || !view()) return;
  Layout::RebuildNow(content.get());  // its size may still be that of before it was filled
  const Rect window = view()->rect(), area = contentArea();
  const float hidden = area.size()[axis] - window.size()[axis];
  const float start = axis == 0 ? area.x : area.y,
              wanted = (axis == 0 ? window.x : window.y) - position * hidden;
  if (hidden <= 0.01f || std::abs(wanted - start) < 0.01f) return;
  Vec2 at = content->anchoredPosition();
  at[axis] += wanted - start;
  content->SetAnchoredPosition(at);
  velocity[axis] = 0;
  wheelWay_ = 0;
}

void ScrollRect::OnEnable() {
  UiPart::OnEnable();
  sampleCount_ = 0;
  if (content) lastPosition_ = content->anchoredPosition();
  if (verticalScrollbar)
    barCall_ = verticalScrollbar->onValueChanged.Add(
        this, [this](const Value& v) { SetVerticalPosition(static_cast<float>(AsNumber(v))); });
}
void ScrollRect::OnDisable() {
  UiPart::OnDisable();
  dragging_ = false;
  StopMovement();
  if (verticalScrollbar) verticalScrollbar->onValueChanged.Remove(barCall_);
}

void ScrollRect::Hold() {
  if (IsActive()) StopMovement();
}

void ScrollRect::TurnWheel(float notches) {
  constexpr float kNotch = 120;  // canvas units
  if (dragging_) return;
  velocity = Vec2(0);
  if (notches * wheelWay_ > 0) wheelWay_ = 0;  // it turns back
  wheelWay_ -= notches * kNotch;
}

void ScrollRect::OnBeginDrag(PointerEvent& event) {
  // A finger that goes the other way means the list around this one.
  const Vec2 way = glm::abs(event.position - event.pressPosition);
  if (!content || !view() || !(way.x > way.y ? horizontal : vertical)) {
    event.used = false;
    return;
  }
  // From where it was a frame ago, so that a quick flick loses none of its way.
  if (!Canvas::ToLocal(*view(), event.position - event.delta, fingerStart_)) return;
  contentStart_ = content->anchoredPosition();
  // Caught while it stands over its end, it must not jump: counts as pulled as far as it would
  // need.
  if (movement == ScrollMovement::Elastic) {
    const Vec2 beyond = Beyond(Vec2(0)), size = glm::max(view()->rect().size(), Vec2(1));
    for (int axis = 0; axis < 2; ++axis) {
      const float over = std::min(std::abs(beyond[axis]), size[axis] * 0.9f);
      const float pulled = size[axis] / kFollow * (1 / (1 - over / size[axis]) - 1);
      contentStart_[axis] += (pulled - over) * (beyond[axis] > 0 ? -1.0f : 1.0f);
    }
  }
  dragging_ = true;
  finger_ = event.finger;
  velocity = Vec2(0);
  samples_[0] = {Clock::unscaledTime() - Clock::unscaledDt(), content->anchoredPosition()};
  sampleCount_ = 1;
}

void ScrollRect::OnDrag(PointerEvent& event) {
  if (finger_ == kNobody) OnBeginDrag(event);  // the one that led it has left
  Vec2 finger;
  if (!dragging_ || event.finger != finger_ || !content ||
      !Canvas::ToLocal(*view(), event.position, finger))
    return;
  Vec2 to = contentStart_ + finger - fingerStart_;
  const Vec2 beyond = Beyond(to - content->anchoredPosition());
  to += beyond;
  if (movement == ScrollMovement::Elastic) {
    // The further it is pulled over its end, the less it follows.
    const Vec2 size = glm::max(view()->rect().size(), Vec2(1));
    for (int axis = 0; axis < 2; ++axis) {
      const float over = -beyond[axis];
      to[axis] += (1 - 1 / (std::abs(over) * kFollow / size[axis] + 1)) * size[axis] *
                  (over < 0 ? -1.0f : 1.0f);
    }
  }
  MoveTo(to);
}

void ScrollRect::OnEndDrag(PointerEvent& event) {
  if (!dragging_ || event.finger != finger_) return;
  dragging_ = false;
  finger_ = kNobody;
  if (!content) return;
  if (sampleCount_ > 0 &&
      samples_[(sampleCount_ - 1) % samples_.size()].at != content->anchoredPosition())
    Remember();
  velocity = RecentSpeed();
}

void ScrollRect::Remember() {
  samples_[sampleCount_++ % samples_.size()] = {Clock::unscaledTime(), content->anchoredPosition()};
}

// The speed of the last moments, so that a flick flies and a finger that rests before it lets go
// leaves the list where it is.
Vec2 ScrollRect::RecentSpeed() const {
  constexpr double kMoment = 0.08;
  if (sampleCount_ < 2) return Vec2(0);
  const Sample& last = samples_[(sampleCount_ - 1) % samples_.size()];
  const Sample* first = &last;
  for (size_t back = 2; back <= std::min(sampleCount_, samples_.size()); ++back) {
    first = &samples_[(sampleCount_ - back) % samples_.size()];
    if (last.time - first->time >= kMoment) break;
  }
  const auto seconds = static_cast<float>(last.time - first->time);
  return seconds > 0 ? (last.at - first->at) / seconds : Vec2(0);
}

void ScrollRect::FollowWheel(float seconds) {
  constexpr float kQuick = 15;  // part of the way in a second
  const float step =
      std::abs(wheelWay_) < 1 ? wheelWay_ : wheelWay_ * std::min(1.0f, kQuick * seconds);
  const Vec2 move(0, step), back = Beyond(move);
  wheelWay_ = back.y == 0 ? wheelWay_ - step : 0;
  MoveTo(content->anchoredPosition() + move + back);
}

void ScrollRect::Glide(float seconds) {
  constexpr float kSpringsBack = 0.1f;  // seconds, about
  constexpr float kKept = 0.135f;       // part of the speed that is left after a second
  const Vec2 beyond = Beyond(Vec2(0));
  if (beyond == Vec2(0) && velocity == Vec2(0)) return;
  Vec2 at = content->anchoredPosition();
  for (int axis = 0; axis < 2; ++axis) {
    float speed = velocity[axis];
    if (beyond[axis] != 0) {
      at[axis] =
          SmoothDamp(at[axis], at[axis] + beyond[axis], speed, kSpringsBack, INFINITY, seconds);
    } else {
      speed *= std::pow(kKept, seconds);
      at[axis] += speed * seconds;
    }
    velocity[axis] = std::abs(speed) < 1 ? 0 : speed;
    // The spring creeps towards its end; the last hair's breadth is taken at once.
    if (beyond[axis] != 0 && velocity[axis] == 0 && std::abs(beyond[axis]) < 0.5f)
      at[axis] = content->anchoredPosition()[axis] + beyond[axis];
  }
  MoveTo(at);
}

void ScrollRect::OnLateUpdate() {
  if (!content || !view()) return;
  const float dt = Clock::unscaledDt();
  if (dragging_) {
    Remember();
    velocity = RecentSpeed();
  } else if (wheelWay_ != 0) {
    FollowWheel(dt);
  } else if (dt > 0) {
    Glide(dt);
  }
  const Rect area = contentArea(), window = view()->rect();
  if (area != lastArea_ || window != lastView_) {
    lastArea_ = area;
    lastView_ = window;
    ShowBar();
  }
  if (const Vec2 at = content->anchoredPosition(); at != lastPosition_) {
    lastPosition_ = at;
    onValueChanged.Invoke();
  }
}

void ScrollRect::ShowBar() {
  if (!verticalScrollbar) return;
  const Rect area = contentArea(), window = view()->rect();
  verticalScrollbar->object()->SetActive(area.height > window.height + 0.5f);
  // Pulled over an end the handle shrinks against it.
  const float low = window.y - area.y,
              over = std::max({0.0f, -low, low + window.height - area.height});
  verticalScrollbar->Set(normalisedPosition(kVertical),
                         area.height > 0 ? (window.height - over) / area.height : 1);
}

}  // namespace engine
