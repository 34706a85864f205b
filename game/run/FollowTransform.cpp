#include "game/run/FollowTransform.h"

#include "engine/draw/Camera.h"
#include "engine/scene/Transform.h"

namespace game {

FIELDS(FollowTransform, target, offset, lerpSpeed)

void FollowTransform::OnLateUpdate() {
  Vec3 place = transform()->position();
  const Transform* leader = target ? target.get() : Camera::Main()->transform();
  const Vec3 wanted = leader->position() + offset;
  for (int i = 0; i < 3; ++i) place[i] = Lerp(place[i], wanted[i], lerpSpeed[i]);
  transform()->SetPosition(place);
}

}  // namespace game
