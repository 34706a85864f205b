#include "engine/ui/Layout.h"

#include <algorithm>

#include "engine/app/Screen.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Fitters.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/LayoutElement.h"

namespace engine {

FIELDS(LayoutPart)
FIELDS(LayoutElement, ignore, minWidth, minHeight, preferredWidth, preferredHeight, flexibleWidth,
       flexibleHeight)
FIELDS(ContentSizeFitter, horizontal, vertical)
FIELDS(AspectRatioFitter, mode, ratio)
FIELDS(SafeArea, left, bottom, right, top)

SizeRequest Layout::Ask(RectTransform* rect, int axis) {
  SizeRequest request;
  const LayoutElement* element = nullptr;
  for (const auto& c : rect->object()->components()) {
    if (!c->alive() || !c->enabled()) continue;
    if (c->type().Is(LayoutElement::Type())) {
      element = static_cast<LayoutElement*>(c.get());
    } else if (c->type().Is(LayoutPart::Type())) {
      static_cast<LayoutPart*>(c.get())->Request(axis, request);
    } else if (c->type().Is(Graphic::Type())) {
      auto* graphic = static_cast<Graphic*>(c.get());
      if (graphic->HasNatural())
        request.preferred = std::max(request.preferred, graphic->Natural(axis));
    }
  }
  if (element) element->Override(axis, request);
  request.preferred = std::max(request.preferred, request.min);
  return request;
}

void Layout::SetAlong(RectTransform* rect, int axis, float from, float size) {
  Vec2 min = rect->anchorMin(), max = rect->anchorMax();
  min[axis] = max[axis] = axis == 0 ? 0.0f : 1.0f;
  rect->SetAnchors(min, max);
  Vec2 delta = rect->sizeDelta(), at = rect->anchoredPosition();
  delta[axis] = size;
  const float pivot = rect->pivot()[axis];
  at[axis] = axis == 0 ? from + size * pivot : -from - size * (1 - pivot);
  rect->SetSizeDelta(delta);
  rect->SetAnchoredPosition(at);
}

void RunLayout(const std::vector<LayoutPart*>& parts) {
  for (int axis = 0; axis < 2; ++axis) {
    for (auto it = parts.rbegin(); it != parts.rend(); ++it) (*it)->Measure(axis);
    for (LayoutPart* part : parts) part->Arrange(axis);
  }
}

void Layout::RebuildNow(RectTransform* rect) {
  if (!rect) return;
  // A callback in between may ask for another rebuild, so the list is not shared.
  std::vector<LayoutPart*> parts;
  const auto collect = [&](auto&& self, Transform* t) -> void {
    for (const bool sizesItself : {true, false})
      for (const auto& c : t->object()->components())
        if (c->alive() && c->enabled() && c->type().Is(LayoutPart::Type())) {
          auto* part = static_cast<LayoutPart*>(c.get());
          if (part->arranges() && part->ownSize() == sizesItself) parts.push_back(part);
        }
    for (Transform* child : t->children())
      if (child->object()->activeSelf()) self(self, child);
  };
  collect(collect, rect);
  RunLayout(parts);
}

void LayoutElement::Override(int axis, SizeRequest& request) const {
  const auto take = [](float own, float& value) {
    if (own >= 0) value = own;
  };
  take(axis == 0 ? minWidth : minHeight, request.min);
  take(axis == 0 ? preferredWidth : preferredHeight, request.preferred);
  take(axis == 0 ? flexibleWidth : flexibleHeight, request.flexible);
}
uint64_t LayoutElement::State() const {
  return (StateHash() << ignore << minWidth << minHeight << preferredWidth << preferredHeight
                      << flexibleWidth << flexibleHeight)
      .value();
}

void ContentSizeFitter::Arrange(int axis) {
  const FitMode mode = axis == 0 ? horizontal : vertical;
  RectTransform* rect = object()->rect();
  if (mode == FitMode::Unconstrained || !rect) return;
  const SizeRequest request = Layout::Ask(rect, axis);
  Vec2 size = rect->rect().size();
  size[axis] = mode == FitMode::Min ? request.min : request.preferred;
  rect->SetSize(size);
}
uint64_t ContentSizeFitter::State() const {
  return (StateHash() << horizontal << vertical).value();
}

void AspectRatioFitter::Arrange(int axis) {
  RectTransform* rect = object()->rect();
  if (!rect || ratio <= 0 || mode == AspectMode::None) return;
  if (mode == AspectMode::WidthControlsHeight) {
    if (axis == 1) rect->SetHeight(rect->width() / ratio);
  } else if (mode == AspectMode::HeightControlsWidth) {
    if (axis == 0) rect->SetWidth(rect->height() * ratio);
  } else if (axis == 0 && rect->parent() && rect->parent()->AsRect()) {
    const Vec2 room = rect->parent()->AsRect()->rect().size();
    const bool byWidth = (room.x / ratio <= room.y) == (mode == AspectMode::FitInParent);
    rect->SetAnchors(Vec2(0.5f), Vec2(0.5f));
    rect->SetSizeDelta(byWidth ? Vec2(room.x, room.x / ratio) : Vec2(room.y * ratio, room.y));
    rect->SetAnchoredPosition((rect->pivot() - Vec2(0.5f)) * rect->sizeDelta());
  }
}
uint64_t AspectRatioFitter::State() const { return (StateHash() << mode << ratio).value(); }

void SafeArea::Arrange(int axis) {
  RectTransform* rect = object()->rect();
  const Vec2 screen(Screen::width(), Screen::height());
  if (axis != 0 || !rect || screen.x <= 0 || screen.y <= 0) return;
  const Rect safe = Screen::safeArea();
  rect->SetAnchors({left ? safe.x / screen.x : 0, bottom ? safe.y / screen.y : 0},
                   {right ? safe.xMax() / screen.x : 1, top ? safe.yMax() / screen.y : 1});
  rect->SetOffsets({0, 0}, {0, 0});
}
uint64_t SafeArea::State() const {
  return (StateHash() << left << bottom << right << top << Screen::safeArea() << Screen::width()
                      << Screen::height())
      .value();
}

}  // namespace engine
