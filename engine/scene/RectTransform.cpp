#include "engine/scene/RectTransform.h"

namespace engine {

FIELDS(RectTransform)

Vec2 RectTransform::ParentSize() const {
  const RectTransform* above = parent() ? parent()->AsRect() : nullptr;
  return above ? above->rect().size() : Vec2(0);
}

Rect RectTransform::rect() const {
  Vec2 size = sizeDelta_;
  if (anchorMin_ != anchorMax_) size += (anchorMax_ - anchorMin_) * ParentSize();
  return {-pivot_.x * size.x, -pivot_.y * size.y, size.x, size.y};
}

// The point that anchoredPosition is measured from, in the parent's coordinates.
Vec2 RectTransform::AnchorPoint() const {
  const RectTransform* above = parent() ? parent()->AsRect() : nullptr;
  if (!above) return Vec2(0);
  const Rect r = above->rect();
  return Vec2(r.x, r.y) + (anchorMin_ + (anchorMax_ - anchorMin_) * pivot_) * r.size();
}

Vec3 RectTransform::localPosition() const { return {AnchorPoint() + anchoredPosition_, z_}; }
void RectTransform::SetLocalPosition(Vec3 p) {
  z_ = p.z;
  anchoredPosition_ = Vec2(p) - AnchorPoint();
  Changed();
}

void RectTransform::SetAnchors(Vec2 min, Vec2 max) {
  if (min == anchorMin_ && max == anchorMax_) return;
  anchorMin_ = min;
  anchorMax_ = max;
  Changed();
}
void RectTransform::SetPivot(Vec2 p) {
  if (p == pivot_) return;
  pivot_ = p;
  Changed();
}
void RectTransform::SetAnchoredPosition(Vec2 p) {
  if (p == anchoredPosition_) return;
  anchoredPosition_ = p;
  Changed();
}
void RectTransform::SetSizeDelta(Vec2 s) {
  if (s == sizeDelta_) return;
  sizeDelta_ = s;
  Changed();
}
Vec2 RectTransform::offsetMin() const { return anchoredPosition_ - sizeDelta_ * pivot_; }
Vec2 RectTransform::offsetMax() const {
  return anchoredPosition_ + sizeDelta_ * (Vec2(1) - pivot_);
}
void RectTransform::SetOffsets(Vec2 min, Vec2 max) {
  SetSizeDelta(max - min);
  SetAnchoredPosition(min + (max - min) * pivot_);
}
void RectTransform::SetSize(Vec2 size) {
  SetSizeDelta(size - (anchorMax_ - anchorMin_) * ParentSize());
}

void RectTransform::WorldCorners(Vec3 corners[4]) const {
  const Rect r = rect();
  corners[0] = TransformPoint({r.x, r.y, 0});
  corners[1] = TransformPoint({r.x, r.yMax(), 0});
  corners[2] = TransformPoint({r.xMax(), r.yMax(), 0});
  corners[3] = TransformPoint({r.xMax(), r.y, 0});
}

}  // namespace engine
