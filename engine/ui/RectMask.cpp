#include "engine/ui/RectMask.h"

namespace engine {

FIELDS(RectMask)

}  // namespace engine
