#include "phone/AdPlacement.h"

#include "engine/core/Clock.h"
#include "engine/draw/Camera.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Templates.h"
#include "engine/scene/World.h"
#include "phone/Answers.h"

namespace phone {
using engine::Clock, engine::World;

FIELDS(AdPlacement, gazeSeconds, retrySeconds)

bool AdPlacement::IsSeen() const {
  constexpr float kFar = 200;  // metres
  engine::Camera* camera = engine::Camera::Main();
  if (!camera) return false;
  const engine::Vec3 place = camera->WorldToViewport(transform()->position());
  return place.z > 0 && place.z < kFar && place.x > 0 && place.x < 1 && place.y > 0 && place.y < 1;
}

void AdPlacement::Load() {
  nextTry_ = Clock::time() + retrySeconds;
  const engine::SceneObject* card = Answers::WillSucceed("loadPlacement", true)
                                        ? engine::Templates::Load("phone/ads/Banner")
                                        : nullptr;
  isLoaded_ = card && World::Instantiate(card, object());
  object()->SendMessage(isLoaded_ ? "OnPlacementLoadSuccess" : "OnPlacementLoadFail");
}

void AdPlacement::OnUpdate() {
  const bool isSeen = IsSeen();
  if (!isLoaded_ && isSeen && Clock::time() >= nextTry_) Load();
  if (!isSeen || !isLoaded_)
    seenSince_ = -1;
  else if (seenSince_ < 0)
    seenSince_ = Clock::time();
  const bool isGaze = seenSince_ >= 0 && Clock::time() - seenSince_ >= gazeSeconds;
  if (isGaze == isGaze_) return;
  isGaze_ = isGaze;
  object()->SendMessage(isGaze ? "OnGazeStartLite" : "OnGazeEndLite");
}

void AdPlacement::OnPointerClick(engine::PointerEvent&) {
  if (isLoaded_) object()->SendMessage("OnClickLite");
}

}  // namespace phone
