#include "engine/ui/TouchArea.h"

namespace engine {

FIELDS(TouchArea)

}  // namespace engine
