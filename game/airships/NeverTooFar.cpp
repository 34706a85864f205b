#include "game/airships/NeverTooFar.h"

#include <algorithm>

#include "engine/draw/Camera.h"
#include "engine/scene/Transform.h"

namespace game {

FIELDS(NeverTooFar, distance)

void NeverTooFar::OnLateUpdate() {
  const Transform* bow = transform()->parent();
  const Camera* camera = Camera::Main();
  if (!bow || !camera) return;
  Vec3 place = bow->position();
  place.z = std::min(place.z, camera->transform()->position().z + distance);
  transform()->SetPosition(place);
}

}  // namespace game
