#pragma once
#include "engine/core/Callbacks.h"
#include "engine/ui/Control.h"

namespace engine {

// Shows which part of an upright list is seen, and moves it.
class Scrollbar : public Control {
  COMPONENT(Scrollbar, Control)
 public:
  float value = 0;  // 0 at the lower end
  float size = 1;   // of the handle, as a part of the track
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
