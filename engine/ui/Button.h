#pragma once
#include "engine/core/Callbacks.h"
#include "engine/ui/Control.h"

namespace engine {

class Button : public Control {
  COMPONENT(Button, Control)
 public:
  Callbacks click;
  bool answersPress = false;  // at once when the finger goes down, which may then stay there
  std::string sound;          // event that is heard with each click

  void Click();  // as if tapped, if it reacts at all

 protected:
  void OnPointerDown(PointerEvent& event) override;
  void OnPointerClick(PointerEvent& event) override;
};

}  // namespace engine
