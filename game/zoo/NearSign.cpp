#include "game/zoo/NearSign.h"

#include <algorithm>
#include <glm/geometric.hpp>

#include "engine/core/Clock.h"
#include "engine/draw/Camera.h"
#include "game/airships/ZooAirshipBase.h"
#include "game/airships/ZooAirshipManager.h"

namespace game {

FIELDS(NearSign, largestAt)

// Nobody can act on it while the title stands or the camera flies.
static bool IsUseful() {
  const ZooAirshipBase* airship = ZooAirshipManager::Instance()->GetAirship();
  return airship && airship->currentState != ZooAirshipState::UNLOADED &&
         airship->currentState != ZooAirshipState::TRANSITION_IN;
}

void NearSign::OnLateUpdate() {
  constexpr float kAppears = 0.25f;  // seconds
  const Camera* eye = Camera::Main();
  if (!eye) return;
  shown_ = MoveTowards(shown_, IsUseful() ? 1.0f : 0.0f, Clock::unscaledDt() / kAppears);
  const float distance = glm::distance(eye->transform()->position(), transform()->position());
  transform()->SetLocalScale(shown_ * std::min(1.0f, distance / largestAt));
}

}  // namespace game
