#pragma once
#include <vector>

#include "engine/ui/UiPart.h"

namespace engine {

class Toggle;

// One of its toggles is on: a tap on another switches it off.
class ToggleGroup : public UiPart {
  COMPONENT(ToggleGroup, UiPart)
 private:
  friend class Toggle;
  std::vector<Ref<Toggle>> toggles_;
};

}  // namespace engine
