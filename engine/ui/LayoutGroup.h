#pragma once
#include <vector>

#include "engine/ui/Layout.h"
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

// Children in a row or a column.
class LineLayoutGroup : public LayoutGroup {
  COMPONENT(LineLayoutGroup, LayoutGroup)
 public:
  float spacing = 0;
  bool reverse = false;
  // Whether the children get the sizes that they ask for, or keep their own.
  bool controlWidth = false, controlHeight = false;
  // Whether they share the room that is left.
  bool expandWidth = false, expandHeight = false;

  void Measure(int axis) override;
  void Arrange(int axis) override;
  uint64_t State() const override;

 protected:
  virtual int direction() const { return 0; }

 private:
  SizeRequest Ask(RectTransform* child, int axis) const;
};

class HorizontalLayoutGroup : public LineLayoutGroup {
  COMPONENT(HorizontalLayoutGroup, LineLayoutGroup)
};
class VerticalLayoutGroup : public LineLayoutGroup {
  COMPONENT(VerticalLayoutGroup, LineLayoutGroup)
 protected:
  int direction() const override { return 1; }
};

NAMED_ENUM(GridConstraint, Flexible, Columns, Rows)

// Children in cells of one size, line by line or column by column.
class GridLayoutGroup : public LayoutGroup {
  COMPONENT(GridLayoutGroup, LayoutGroup)
 public:
  Vec2 cellSize{100};
  Vec2 spacing{0};
  GridConstraint constraint = GridConstraint::Flexible;
  int count = 2;              // of columns or rows
  bool columnsFirst = false;  // fills a column before it begins the next

  void Measure(int axis) override;
  void Arrange(int axis) override;
  uint64_t State() const override;

 private:
  int Columns() const;
};

}  // namespace engine
