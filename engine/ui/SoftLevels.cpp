#include "engine/ui/SoftLevels.h"

#include "engine/scene/SceneObject.h"

namespace engine {

FIELDS(SoftLevels, levels, fadeIn, fadeOut, atOnce)

}  // namespace engine
