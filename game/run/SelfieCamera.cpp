// The camera with which the player looks for a good picture of a captured animal. One finger turns
// it around the animal, a flick sets it spinning, two fingers pinch it nearer; it springs back from
// above and from the ground, and stays in front of walls. Game time stands still meanwhile, so all
// of this counts real time. Velocities are degrees a frame at the target frame rate.
#include <algorithm>
#include <cmath>
#include <utility>

#include "engine/animation/Animator.h"
#include "engine/app/Input.h"
#include "engine/app/Screen.h"
#include "engine/core/Clock.h"
#include "engine/draw/Camera.h"
#include "engine/draw/ModelRenderer.h"
#include "engine/physics/Collider.h"
#include "engine/physics/Physics.h"
#include "game/animals/Animal.h"
#include "game/core/Ease.h"
#include "game/core/Helper2D.h"
#include "game/course/Obstacle.h"
#include "game/run/AnimalCaptureController.h"
#include "game/run/CameraController.h"
#include "game/run/CameraTarget.h"
#include "game/run/Player.h"
#include "game/run/SelfieCameraCuller.h"

namespace game {

namespace {

constexpr size_t kPointsKept = 3;  // a flick is measured over these
constexpr float kShortestFrame = 0.016666f;
constexpr float kFeelerRadius = 2;  // metres that the camera keeps from walls

// Held within the two ends, whichever is the higher.
float ClampBetween(float v, float a, float b) { return Clamp(v, std::min(a, b), std::max(a, b)); }

}  // namespace

void AnimalCaptureController::UpdateCaptureCamera() {
  const float dt = Clock::unscaledDt();
  SwingIn(dt);
  ReadTouches();
  inputTimer -= dt;
  if (inputTimer >= 0) {
    if (input) {
      previousInput = inputPos;
      RememberPoint(inputPos);
    } else if (inputDown) {
      BeginPoints(inputPos);
    }
  } else {
    TurnCamera(dt);
  }
  // While the card of a new animal stands, it still looks on as in the ride.
  if (CameraTarget::Instance()->state == CameraTargetState::selfie) KeepCameraClear();
}

float AnimalCaptureController::stillToSwing() const { return 1 - Ease::SineInOut(swung_); }

// Around the animal, while the arm of the rig comes nearer. A finger may turn it on meanwhile.
void AnimalCaptureController::SwingIn(float dt) {
  constexpr float kSeconds = 0.5f;
  if (swung_ >= 1) return;
  const float before = stillToSwing();
  swung_ = std::min(1.0f, swung_ + dt / kSeconds);
  const float left = stillToSwing();
  selfieOffsetY->Rotate({0, (before - left) * swingsBy_, 0});
  Helper2D::SetLocalPosY(selfieOffsetY.get(), (1 - left) * swingsUp_);
  if (photoSun_) photoSun_->SetLocalRotation(glm::slerp(sunForPhoto_, sunAtRest_, left));
}

void AnimalCaptureController::ReadTouches() {
  inputDown = input = inputUp = input1Down = input1 = input1Up = false;
  inputPos = inputPos1 = {0, 0};
  const auto read = [](const Touch& touch, bool& down, bool& held, bool& up, Vec2& position) {
    down = touch.phase == TouchPhase::Began;
    held = touch.phase == TouchPhase::Moved || touch.phase == TouchPhase::Stationary;
    up = touch.phase == TouchPhase::Ended;
    position = touch.position;
  };
  const auto& touches = Input::touches();
  if (!touches.empty()) read(touches[0], inputDown, input, inputUp, inputPos);
  if (touches.size() > 1) read(touches[1], input1Down, input1, input1Up, inputPos1);
}

void AnimalCaptureController::BeginPoints(Vec2 at) {
  previousInput = at;
  prevTouchPoints.assign(1, at);
}

void AnimalCaptureController::RememberPoint(Vec2 at) {
  prevTouchPoints.push_back(at);
  if (prevTouchPoints.size() > kPointsKept) prevTouchPoints.erase(prevTouchPoints.begin());
}

// Another finger goes on with the drag, without a jump.
void AnimalCaptureController::HandOver(Vec2 to) {
  previousInput = to;
  orbitVelocity = angleVelocity = 0;
  prevTouchPoints.clear();
}

void AnimalCaptureController::TurnCamera(float dt) {
  elasticForce = 0;
  deltaAngle = DeltaAngle(0, selfieOffsetX->localEulerAngles().x);
  if (inputDown) {
    HandOver(inputPos);
    BeginPoints(inputPos);
  } else if (input) {
    Drag(dt);
  } else if (!inputUp || zoomEngaged) {
    SpinFreely(dt);
  } else if (!prevTouchPoints.empty()) {  // a flick
    const Vec2 speed = releaseRotationScale * (inputPos - prevTouchPoints.front()) /
                       static_cast<float>(prevTouchPoints.size()) / Clock::usualFrames() /
                       Screen::dpi();
    orbitVelocity = orbitRotationScale * speed.x;
    angleVelocity = angleRotationScale * speed.y;
  }

  const int fingers = Input::touchCount();
  if (fingers > 1 && inputUp) HandOver(inputPos1);
  const auto& touches = Input::touches();
  const std::pair pair(touches.empty() ? -1 : touches[0].finger,
                       fingers > 1 ? touches[1].finger : -1);
  const bool isAnother = std::exchange(pinching_, pair) != pair;  // a third finger may take part
  if (input1Down || (input1 && (inputDown || isAnother))) {
    prevTouchDistance = glm::distance(inputPos, inputPos1);
  } else if (input1) {
    currDist = glm::distance(inputPos, inputPos1);
    difference = currDist - prevTouchDistance;
    desiredZoom =
        Clamp(selfieZoomOffset->localPosition().z + difference * zoomScale / Screen::dpi(), minZPos,
              maxZPos);
    prevTouchDistance = currDist;
  } else if (input1Up) {
    HandOver(inputPos);
  } else {
    const float frames = dt * 60;
    selfieOffsetY->Rotate({0, orbitVelocity * frames, 0});
    const float angle = deltaAngle + (angleVelocity + elasticForce) * frames;
    // Never over the rider's head, however fast the finger is.
    selfieOffsetX->Rotate({Clamp(angle, -xRotationLimitEnd, xRotationLimitEnd) - deltaAngle, 0, 0});
  }
  if (fingers != 1) zoomEngaged = fingers > 1;
}

void AnimalCaptureController::Drag(float dt) {
  const Vec2 moved =
      (inputPos - previousInput) / Screen::dpi() / std::max(kShortestFrame, dt) / 60.0f;
  orbitVelocity = moved.x * orbitRotationScale;
  angleVelocity = moved.y * angleRotationScale;
  if (deltaAngle > xRotationLimitStart)
    angleVelocity *= Helper2D::Map(deltaAngle, xRotationLimitStart, xRotationLimitEnd, 1, 0);
  if (const float height = cameraNode->position().y; height < cameraMinHeightStart)
    angleVelocity *= Helper2D::Map(height, cameraMinHeightStart, cameraMinHeightEnd, 1, 0);
  dragged_ += inputPos - previousInput;
  if (tutorialArrows && glm::length(dragged_) >= learnsToTurn_ * Screen::dpi())
    tutorialArrows->SetActive(false);
  previousInput = inputPos;
  RememberPoint(inputPos);
}

void AnimalCaptureController::SpinFreely(float dt) {
  // How far beyond a limit: what still pushes there fades, and a spring pushes back.
  const auto resist = [&](float at, float start, float end, float push, bool pushesOn) {
    elasticForce = Helper2D::Map(at, start, end, 0, push);
    if (pushesOn) angleVelocity *= Helper2D::Map(ClampBetween(at, start, end), start, end, 1, 0);
  };
  const float height = cameraNode->position().y;
  if (deltaAngle > xRotationLimitStart)
    resist(deltaAngle, xRotationLimitStart, xRotationLimitEnd, -xResistanceLimit,
           angleVelocity > 0);
  else if (height < cameraMinHeightStart)
    resist(height, cameraMinHeightStart, cameraMinHeightEnd, xResistanceLimit, angleVelocity < 0);
  elasticForce = Clamp(elasticForce, -xResistanceLimit, xResistanceLimit);
  for (float* v : {&orbitVelocity, &angleVelocity})
    *v = MoveTowards(*v, 0, std::abs(*v * rotationResistance * dt));
}

void AnimalCaptureController::KeepCameraClear() {
  const float left = stillToSwing(), turn = selfieOffsetY->eulerAngles().y + left * swingsBy_;
  direction = FromEuler({selfieOffsetX->eulerAngles().x, turn, 0}) * Vec3(0, 0, -1);
  float zoom = desiredZoom;
  RaycastHit hit;
  // Not from the ground: so wide a feeler meets it right below a tall animal, and the camera would
  // fly into that.
  if (Physics::SphereCast(selfieOffsetX->position(), kFeelerRadius, direction, std::abs(minZPos),
                          Layers::Mask({"SideObstacle"}), hit)) {
    const Obstacle* wall = hit.collider->Get<Obstacle>();
    collisionZoom = zoomCollisionOffset - hit.distance;
    constexpr float kNearest = 2.8f;  // metres: any nearer it would be in the animal
    // Nothing stands behind an edge where animals fall.
    if (!wall || !wall->isFallEdge)
      zoom = std::max(zoom, std::min(collisionZoom, zoomCollisionOffset - kNearest));
  }
  Helper2D::SetLocalPosZ(selfieZoomOffset.get(), (1 - left) * zoom);
  KeepAboveGround();
}

void AnimalCaptureController::KeepAboveGround() {
  const Vec3 pivot = selfieOffsetX->position(), arm = cameraNode->position() - pivot;
  const float length = glm::length(arm), lowest = cameraMinHeightEnd - pivot.y;
  if (arm.y >= lowest || length <= std::abs(lowest)) return;
  const float up = std::asin(lowest / length) - std::asin(arm.y / length);
  selfieOffsetX->Rotate({glm::degrees(up), 0, 0});
}

// Looks from the usual side, or from the other one where a wall is so near that the camera would
// fly in through barns and trees, and the photo cut off the rider's head. Answers how far it is
// turned.
float AnimalCaptureController::ChooseSide() const {
  constexpr float kRoom = 20, kFarthest = 40;  // metres in front of the rider
  constexpr float kThin = 0.3f;  // a ball doesn't meet the wall that it touches already
  // The rig is still on its way to the rider.
  const Vec3 rider = Player::Instance()->transform()->position();
  const Vec3 pivot{rider.x, selfieOffsetX->position().y, rider.z};
  const auto room = [&](float turn) {
    RaycastHit hit;
    const Vec3 towards = FromEuler({0, turn, 0}) * Vec3(0, 0, -1);
    const bool wall =
        Physics::SphereCast(pivot, kThin, towards, kFarthest, Layers::Mask({"SideObstacle"}), hit);
    return wall ? hit.distance : kFarthest;
  };
  const float usual = room(defaultYRotation);
  const bool other = usual < kRoom && room(-defaultYRotation) > usual;
  return other ? -defaultYRotation : defaultYRotation;
}

// As near as a giraffe's head or a rider on wings isn't cut off: the photo is the square in the
// middle of the screen.
float AnimalCaptureController::ZoomThatShowsAll() const {
  constexpr float kRider = 2;  // metres; his hat may reach higher
  const Vec3 seat = Player::Instance()->transform()->position();
  Bounds seen{seat + Vec3(0, kRider / 2, 0), Vec3(0, kRider / 2, 0)};
  for (const ModelRenderer* part : Player::Instance()->GetAllInChildren<ModelRenderer>())
    seen.Encapsulate({seat.x, part->worldBounds().max().y, seat.z});
  for (const ModelRenderer* part : currentAnimal->GetAllInChildren<ModelRenderer>())
    if (const Bounds bounds = part->worldBounds(); bounds.extents != Vec3(0))
      seen.Encapsulate(bounds);
  // The camera rests that high above its pivots, and looks down.
  constexpr float kNearest = 1.5f, kDepth = 0.7f;  // metres nearer than usual; what lies in front
  constexpr float kAbove = 0.6f, kDown = glm::radians(6.0f);
  const float eye = selfieOffsetY->position().y + kAbove, turn = glm::radians(defaultYRotation);
  // Wings may reach out of the picture.
  const float width = std::min(
      currentAnimal->IsFlyer() ? 2.4f : 3.4f,
      std::abs(seen.extents.x * std::cos(turn)) + std::abs(seen.extents.z * std::sin(turn)));
  const Camera& lens = *Camera::Main();
  const float half =
      std::atan(std::tan(glm::radians(lens.fieldOfView / 2)) * std::min(1.0f, lens.aspect()));
  // On a wide screen the square reaches below the words and buttons.
  const float away = lens.aspect() > 2.0f / 3 ? 1.42f : 1;
  const float distance =
      away * std::max({(seen.max().y - eye) / std::tan(half - kDown),
                       (eye - seen.min().y) / std::tan(half + kDown), width / std::tan(half)});
  return Clamp(zoomCollisionOffset - distance - kDepth, minZPos, kNearest);
}

void AnimalCaptureController::ResetCamera() {
  CameraController::Instance()->anim->SetTrigger("camReset");
  currentState = CaptureState::none;
  swung_ = 1;
  selfieOffsetY->SetLocalEulerAngles({0, 0, 0});
  Helper2D::SetLocalPosY(selfieOffsetY.get(), 0);
  selfieOffsetX->SetLocalEulerAngles({0, 0, 0});
  Helper2D::SetLocalPosZ(selfieZoomOffset.get(), 0);
  if (photoSun_) photoSun_->SetLocalRotation(sunAtRest_);
  photoSun_ = nullptr;
  for (const Ref<SelfieCameraCuller>& culler : cullers)
    if (culler) culler->ClearCulling();
}

}  // namespace game
