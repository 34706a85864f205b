#pragma once
#include "engine/ui/UiPart.h"
#include "engine/ui/UiShape.h"

namespace engine {

// Base of what a canvas element shows. All fields may be changed at any time.
class Graphic : public UiPart {
  COMPONENT(Graphic, UiPart)
 public:
  Color color;
  bool raycastTarget = true;  // catches touches, also where nothing is drawn

  // What a control lays over the colour while it is pressed or switched off.
  Color tint;
  bool greyed = false;
  Color shownColor() const;

  // Own coordinates, the pivot at 0, 0. `scale`: pixels of the screen for one unit.
  virtual void Fill(UiShape&, const Rect& /*rect*/, float /*scale*/) {}
  // What it takes up when nothing stretches it. Along y it may depend on its present width.
  virtual float Natural(int /*axis*/) { return 0; }
  virtual bool HasNatural() const { return false; }
  virtual bool visible() const { return true; }

 private:
  friend class CanvasTree;
  UiShape shape_;
  uint64_t shapeState_ = 0;
  UiShape seen_;  // what the next element does not hide of it
  uint64_t seenState_ = 0;
};

}  // namespace engine
