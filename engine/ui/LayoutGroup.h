#pragma once
#include <vector>

#include "engine/ui/LayoutPart.h"
#include "engine/ui/Text.h"

namespace engine {

// Base of the groups that place their children.
class LayoutGroup : public LayoutPart {
  COMPONENT(LayoutGroup, LayoutPart)
 public:
  Vec4 padding{0};  // left, bottom, right, top
  TextAlign align = TextAlign::UpperLeft;

  void Request(int axis, SizeRequest& raise) const override;
  uint64_t State() const override;

 protected:
  void FindChildren();
  float AlignOn(int axis) const;  // 0 left or top, 1 right or bottom
  float PaddingBefore(int axis) const { return axis == 0 ? padding.x : padding.w; }
  float PaddingBoth(int axis) const {
    return axis == 0 ? padding.x + padding.z : padding.y + padding.w;
  }
  float StartOf(int axis, float needed) const;  // where contents of that size begin
  std::vector<RectTransform*> children_;        // valid during one run
  SizeRequest total_[2];
};

}  // namespace engine
