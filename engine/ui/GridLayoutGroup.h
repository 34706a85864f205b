#pragma once
#include "engine/ui/LayoutGroup.h"

namespace engine {

NAMED_ENUM(GridConstraint, Flexible, Columns, Rows)

// Children in cells of one size, line by line or column by column.
class GridLayoutGroup : public LayoutGroup {
  COMPONENT(GridLayoutGroup, LayoutGroup)
 public:
  Vec2 cellSize{100};
  Vec2 spacing{0};
  GridConstraint constraint = GridConstraint::Flexible;
  int count = 2;              // of columns or rows
  bool expandWidth = false;   // that many columns share the whole width, whatever cellSize says
  bool columnsFirst = false;  // fills a column before it begins the next
  bool fromRight = false;     // the first column stands at the right

  void Measure(int axis) override;
  void Arrange(int axis) override;
  uint64_t State() const override;

 private:
  int Columns() const;
  Vec2 Cell() const;
};

}  // namespace engine
