#pragma once
#include <vector>

#include "engine/ui/UiPart.h"

namespace engine {

class Toggle;

// At most one of its toggles is on.
class ToggleGroup : public UiPart {
  COMPONENT(ToggleGroup, UiPart)
 public:
  bool allowNone = false;  // whether the one that is on can be tapped off
  Toggle* active() const;

 private:
  friend class Toggle;
  std::vector<Ref<Toggle>> toggles_;
};

}  // namespace engine
