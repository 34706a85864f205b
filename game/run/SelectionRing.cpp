#include "game/run/SelectionRing.h"

namespace game {

FIELDS(SelectionRing)

void SelectionRing::OnLateUpdate() {
  if (!target) return;
  const Vec3 at = target->position();
  transform()->SetPosition({at.x, transform()->position().y, at.z});
}

}  // namespace game
