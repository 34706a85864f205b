#pragma once
#include "engine/core/Callbacks.h"
#include "engine/ui/Control.h"
#include "engine/ui/Slider.h"

namespace engine {

// Shows which part of a list is seen, and moves it.
class Scrollbar : public Control {
  COMPONENT(Scrollbar, Control)
 public:
  float value = 0;  // 0 at the start of the direction
  float size = 1;   // of the handle, as a part of the track
  SliderDirection direction = SliderDirection::BottomToTop;
  Ref<RectTransform> handle;
  Callbacks onValueChanged;

  void SetValue(float v);
  void Set(float v, float handleSize);  // calls nobody

 protected:
  void OnEnable() override;
  void OnPointerDown(PointerEvent& event) override;
  void OnBeginDrag(PointerEvent& event) override;
  void OnDrag(PointerEvent& event) override;

 private:
  void Show();
  float At(Vec2 screen) const;  // place on the track
  float grip_ = 0;              // from the middle of the handle to the finger
};

}  // namespace engine
