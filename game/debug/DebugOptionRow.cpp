#include "game/debug/DebugOptionRow.h"

#include <fmt/format.h>

#include "engine/core/Numbers.h"
#include "game/debug/DebugConsole.h"
#include "game/debug/DebugOption.h"

namespace game {

FIELDS(DebugOptionRow, title, value, field, toggle, slider)
HANDLERS(DebugOptionRow, Run, Type, Slide, Switch)

void DebugOptionRow::Show(const DebugOption& option) {
  option_ = &option;
  title->SetText(option.name);
  if (slider) {
    slider->minValue = option.least;
    slider->maxValue = option.most;
    slider->wholeNumbers = option.isWhole;
  }
  Refresh();
}

void DebugOptionRow::Refresh() {
  if (!option_ || !option_->read) return;
  const std::string text = option_->read();
  if (value) value->SetText(!option_->isSwitch ? text : text == "1" ? "yes" : "no");
  if (field && !field->focused()) field->SetText(text);
  if (toggle) toggle->SetWithoutCall(text == "1");
  if (slider) slider->SetWithoutCall(Parse<float>(text).value_or(0));
}

void DebugOptionRow::Run() {
  if (option_ && option_->run) GetInParents<DebugConsole>()->Run(*option_);
}
void DebugOptionRow::Type(std::string text) {
  if (option_ && !option_->write(text)) Refresh();
}
void DebugOptionRow::Slide(float to) {
  Type(option_->isWhole ? fmt::format("{}", RoundToInt(to)) : fmt::format("{:.2f}", to));
}

}  // namespace game
