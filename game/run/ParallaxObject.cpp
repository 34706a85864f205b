#include "game/run/ParallaxObject.h"

#include "engine/scene/Transform.h"

namespace game {

FIELDS(ParallaxObject, focus, scale)

void ParallaxObject::OnCreate() { startingPos = transform()->position(); }

void ParallaxObject::OnLateUpdate() {
  transform()->SetPosition(focus->position() * scale + startingPos);
}

}  // namespace game
