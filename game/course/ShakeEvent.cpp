#include "game/course/ShakeEvent.h"

#include <algorithm>

#include "engine/core/Clock.h"
#include "engine/core/Random.h"
#include "game/run/Player.h"

namespace game {

static Vec2 Direction(Vec2 v) { return Vec2(NormalizeSafe({v, 0})); }

void ShakeEvent::Start(Transform* source) {
  started = true;
  shakeFinished = false;
  lerpTarget = Direction(Random::InsideUnitCircle()) * amplitude;
  t = totalT = 0;
  transform = source;
}

void ShakeEvent::Update() {
  if (!started || shakeFinished) return;
  t += Clock::dt() * frequency;
  totalT += Clock::dt();
  const float way = std::min(Ease::FromType(shakeEasing)(t), 1.0f);
  const float left = dampening.Evaluate(std::min(totalT / duration, 1.0f));
  offset = (lerpStart + (lerpTarget - lerpStart) * way) * left;
  if (relativeToCamera && transform) {
    const Vec3 rider = Player::Instance()->transform()->position();
    const float away = glm::distance(transform->position(), rider);
    offset *= maxDistance > 0 ? 1 - std::min(away / maxDistance, 1.0f) : 0;
  }
  if (t >= 1) NextSwing();
}

void ShakeEvent::NextSwing() {
  lerpStart = lerpTarget;
  if (totalT >= duration) {
    shakeFinished = true;
    started = false;
    offset = {0, 0};
    return;
  }
  // The last swing leads home; the others to the other side.
  if (duration < totalT + 1 / frequency)
    lerpTarget = {0, 0};
  else
    lerpTarget = (Random::InsideUnitCircle() - Direction(lerpTarget)) * amplitude;
  t = 0;
}

std::shared_ptr<ShakeEvent> ShakeEvent::Clone() const {
  auto copy = std::make_shared<ShakeEvent>();
  copy->amplitude = amplitude;
  copy->frequency = frequency;
  copy->duration = duration;
  copy->dampening = dampening;
  copy->shakeEasing = shakeEasing;
  copy->relativeToCamera = relativeToCamera;
  copy->maxDistance = maxDistance;
  return copy;
}

}  // namespace game
