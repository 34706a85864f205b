#include "engine/ui/ToggleGroup.h"

#include "engine/ui/Toggle.h"

namespace engine {

FIELDS(ToggleGroup, allowNone)

Toggle* ToggleGroup::active() const {
  for (const Ref<Toggle>& t : toggles_)
    if (t && t->isOn) return t.get();
  return nullptr;
}

}  // namespace engine
