#include "engine/ui/Layout.h"

#include <algorithm>

#include "engine/scene/SceneObject.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/LayoutElement.h"

namespace engine {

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

void Layout::Run(const std::vector<LayoutPart*>& parts) {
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
  Run(parts);
}

}  // namespace engine
