#include "game/zoo/NearSign.h"

#include <algorithm>
#include <glm/geometric.hpp>

#include "engine/draw/Camera.h"

namespace game {

FIELDS(NearSign, largestAt)

void NearSign::OnLateUpdate() {
  const Camera* eye = Camera::Main();
  if (!eye) return;
  const float distance = glm::distance(eye->transform()->position(), transform()->position());
  transform()->SetLocalScale(std::min(1.0f, distance / largestAt));
}

}  // namespace game
