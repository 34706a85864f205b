#pragma once
#include <string>

#include "engine/core/Callbacks.h"
#include "engine/ui/Control.h"
#include "engine/ui/Text.h"

namespace engine {

// One line that the player types. A tap begins, the return key or a tap elsewhere ends.
class InputField : public Control {
  COMPONENT(InputField, Control)
 public:
  std::string text;
  Ref<Text> label;           // shows what was typed
  Ref<Graphic> placeholder;  // shown while it is empty
  Callbacks onValueChanged, onEndEdit;

  void SetText(const std::string& t);
  void Begin();
  void End();
  bool focused() const;
  static void Type(const std::string& utf8);  // the window hands over what was typed

 protected:
  void OnEnable() override;
  void OnDisable() override;
  void OnUpdate() override;
  void OnPointerClick(PointerEvent& event) override;

 private:
  void Show();
  std::string shown_;
  bool caret_ = false;
};

}  // namespace engine
