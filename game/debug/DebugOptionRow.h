#pragma once
#include <string>

#include "engine/ui/InputField.h"
#include "engine/ui/Slider.h"
#include "engine/ui/Text.h"
#include "engine/ui/Toggle.h"
#include "game/Game.h"

namespace game {

struct DebugOption;

// A line of the debug panel. Its template has the one control that suits the option.
class DebugOptionRow : public Component {
  COMPONENT(DebugOptionRow, Component)
 public:
  void Show(const DebugOption& option);
  void Refresh();  // the value may have changed

  void Run();
  void Type(std::string text);  // something that is no such value changes nothing
  void Slide(float value);
  void Switch(bool on) { Type(on ? "1" : "0"); }

 private:
  Needed<Text> title;
  Ref<Text> value;
  Ref<InputField> field;
  Ref<Toggle> toggle;
  Ref<Slider> slider;
  const DebugOption* option_ = nullptr;
};

}  // namespace game
