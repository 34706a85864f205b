#include "engine/ui/RectMask.h"

namespace engine {

FIELDS(RectMask, padding)

uint64_t RectMask::State() const { return (StateHash() << padding).value(); }

}  // namespace engine
