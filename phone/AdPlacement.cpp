#include "phone/AdPlacement.h"

#include <algorithm>
#include <cmath>
#include <glm/geometric.hpp>

#include "engine/core/Clock.h"
#include "engine/draw/Camera.h"
#include "engine/draw/RenderSettings.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Templates.h"
#include "engine/scene/World.h"
#include "phone/AdView.h"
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
  const engine::SceneObject* card =
      Answers::WillSucceed("loadPlacement", true)
          ? engine::Templates::Load("phone/ads/Banner" + AdView::NextProduct())
          : nullptr;
  engine::SceneObject* made = card ? World::Instantiate(card, object()) : nullptr;
  if (made) look_ = made->GetInChildren<engine::CanvasGroup>(true);
  isLoaded_ = made;
  object()->SendMessage(isLoaded_ ? "OnPlacementLoadSuccess" : "OnPlacementLoadFail");
}

// Pictures know no fog: the board behind this one does, and shows through.
void AdPlacement::FadeWithFog() {
  using engine::RenderSettings;
  constexpr float kSteps = 12;  // each one is drawn anew
  const engine::Camera* camera = engine::Camera::Main();
  if (!look_ || !camera || !RenderSettings::fog) return;
  const float far = glm::distance(transform()->position(), camera->transform()->position());
  const float clear = (RenderSettings::fogEnd - far) /
                      std::max(RenderSettings::fogEnd - RenderSettings::fogStart, 1.0f);
  look_->SetAlpha(std::round(std::clamp(clear, 0.0f, 1.0f) * kSteps) / kSteps);
}

void AdPlacement::OnUpdate() {
  FadeWithFog();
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
