#pragma once
#include "engine/core/Callbacks.h"
#include "engine/ui/Control.h"

namespace engine {

class ToggleGroup;

// A switch. It tells its listeners 1 or 0.
class Toggle : public Control {
  COMPONENT(Toggle, Control)
 public:
  bool isOn = false;
  Ref<SceneObject> onMark, offMark;  // shown in one state only
  Ref<ToggleGroup> group;
  Callbacks onValueChanged;

  void SetIsOn(bool on);  // a different value calls the listeners
  void SetWithoutCall(bool on);

 protected:
  void OnEnable() override;
  void OnDisable() override;
  void OnUpdate() override;
  void OnPointerClick(PointerEvent& event) override;

 private:
  void Show();
  int shownOn_ = -1;
};

}  // namespace engine
