#include "engine/ui/Mask.h"

namespace engine {

FIELDS(Mask, showGraphic)

uint64_t Mask::State() const { return (StateHash() << padding << showGraphic).value(); }

}  // namespace engine
