#include "engine/ui/ToggleGroup.h"

namespace engine {

FIELDS(ToggleGroup)

}  // namespace engine
