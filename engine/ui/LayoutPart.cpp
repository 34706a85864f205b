#include "engine/ui/LayoutPart.h"

namespace engine {

FIELDS(LayoutPart)

}  // namespace engine
