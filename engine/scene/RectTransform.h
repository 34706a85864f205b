#pragma once
#include "engine/scene/Transform.h"

namespace engine {

// A rectangle of the canvas, placed relative to its parent's rectangle.
class RectTransform : public Transform {
  COMPONENT(RectTransform, Transform)
 public:
  // Fractions of the parent's rectangle; equal ones mean a point, others stretch with the parent.
  Vec2 anchorMin() const { return anchorMin_; }
  Vec2 anchorMax() const { return anchorMax_; }
  Vec2 pivot() const { return pivot_; }
  Vec2 anchoredPosition() const { return anchoredPosition_; }  // of the pivot, from the anchors
  Vec2 sizeDelta() const { return sizeDelta_; }                // size beyond that of the anchors
  void SetAnchors(Vec2 min, Vec2 max);
  void SetPivot(Vec2 p);
  void SetAnchoredPosition(Vec2 p);
  void SetSizeDelta(Vec2 s);
  Vec2 offsetMin() const;
  Vec2 offsetMax() const;
  void SetOffsets(Vec2 min, Vec2 max);

  Rect rect() const;  // own coordinates: the pivot is at 0, 0
  float width() const { return rect().width; }
  float height() const { return rect().height; }
  void SetSize(Vec2 size);  // keeps the anchors
  void SetWidth(float w) { SetSize({w, rect().height}); }
  void SetHeight(float h) { SetSize({rect().width, h}); }
  void WorldCorners(Vec3 corners[4]) const;  // lower left, upper left, upper right, lower right

  Vec3 localPosition() const override;  // of the pivot from the parent's pivot
  void SetLocalPosition(Vec3 p) override;
  RectTransform* AsRect() override { return this; }

 private:
  Vec2 AnchorPoint() const;
  Vec2 ParentSize() const;
  Vec2 anchorMin_{0.5f}, anchorMax_{0.5f}, pivot_{0.5f};
  Vec2 anchoredPosition_{0}, sizeDelta_{100};
  float z_ = 0;
};

}  // namespace engine
