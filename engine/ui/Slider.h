#pragma once
#include "engine/core/Callbacks.h"
#include "engine/ui/Control.h"

namespace engine {

// A value on a track, the least at the left. Switched off and without a handle it is a progress
// bar.
class Slider : public Control {
  COMPONENT(Slider, Control)
 public:
  float value = 0, minValue = 0, maxValue = 1;
  bool wholeNumbers = false;
  Ref<RectTransform> fill;    // stretched from the start to the value
  Ref<RectTransform> handle;  // stands at the value
  Callbacks onValueChanged;

  void SetValue(float v);  // a different value calls the listeners
  void SetWithoutCall(float v);
  float normalised() const;

 protected:
  void OnEnable() override;
  void OnUpdate() override;
  void OnPointerDown(PointerEvent& event) override;
  void OnBeginDrag(PointerEvent& event) override;
  void OnDrag(PointerEvent& event) override;

 private:
  void Show();
  void Follow(const PointerEvent& event);
  float Held(float v) const;
  float shownAt_ = -1;
};

}  // namespace engine
