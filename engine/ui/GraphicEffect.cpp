#include "engine/ui/GraphicEffect.h"

namespace engine {

FIELDS(GraphicEffect)

}  // namespace engine
