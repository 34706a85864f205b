#pragma once
#include "engine/ui/Layout.h"
#include "engine/ui/UiPart.h"

namespace engine {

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

}  // namespace engine
