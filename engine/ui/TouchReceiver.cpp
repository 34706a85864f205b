#include "engine/ui/TouchReceiver.h"

namespace engine {

FIELDS(TouchReceiver)

}  // namespace engine
