#pragma once
#include <vector>

#include "engine/scene/RectTransform.h"
#include "engine/ui/UiPart.h"

namespace engine {

// What a rectangle asks for along one axis.
struct SizeRequest {
  float min = 0, preferred = 0, flexible = 0;
};

// Sizes and places rectangles. Along each axis, first everyone is asked from the leaves up, then
// sizes are given out from the top down; widths come first, as the height of a text depends on
// them.
class Layout {
 public:
  // At once, for everything below and on the rectangle. The canvas does it by itself before
  // drawing.
  static void RebuildNow(RectTransform* rect);
  static SizeRequest Ask(RectTransform* rect, int axis);
  // Sets size and distance from the left or the top edge of the parent.
  static void SetAlong(RectTransform* rect, int axis, float from, float size);
};

// Base of all that takes part in it.
class LayoutPart : public UiPart {
  COMPONENT(LayoutPart, UiPart)
 public:
  virtual void Measure(int /*axis*/) {}
  virtual void Arrange(int /*axis*/) {}
  virtual bool arranges() const { return true; }
  virtual bool ownSize() const { return false; }  // sets its own rectangle, so it goes first
  virtual void Request(int /*axis*/, SizeRequest& /*raise*/) const {}
};

// Runs a list that has parents before their children.
void RunLayout(const std::vector<LayoutPart*>& parts);

}  // namespace engine
