#include "engine/ui/HorizontalLayoutGroup.h"

namespace engine {

FIELDS(HorizontalLayoutGroup)

}  // namespace engine
