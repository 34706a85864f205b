#pragma once
#include "engine/ui/LayoutGroup.h"

namespace engine {

// Children in a row or a column.
class LineLayoutGroup : public LayoutGroup {
  COMPONENT(LineLayoutGroup, LayoutGroup)
 public:
  float spacing = 0;
  // Whether the children get the sizes that they ask for, or keep their own.
  bool controlWidth = false, controlHeight = false;
  // Whether they share the room that is left.
  bool expandWidth = false, expandHeight = false;
  bool skipEmpty = false;  // those that ask for no room get no spacing either

  void Measure(int axis) override;
  void Arrange(int axis) override;
  uint64_t State() const override;

 protected:
  virtual int direction() const { return 0; }

 private:
  SizeRequest Ask(RectTransform* child, int axis) const;
  bool Skips(const SizeRequest& r) const { return skipEmpty && r.preferred <= 0; }
};

}  // namespace engine
