#include "engine/ui/VerticalLayoutGroup.h"

namespace engine {

FIELDS(VerticalLayoutGroup)

}  // namespace engine
