#include "game/screens/ImageRotate.h"

#include "engine/core/Clock.h"
#include "engine/scene/Transform.h"

namespace game {

FIELDS(ImageRotate, speed)

void ImageRotate::OnUpdate() { transform()->Rotate({0, 0, speed * Clock::dt()}); }

}  // namespace game
