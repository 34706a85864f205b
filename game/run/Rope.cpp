#include "game/run/Rope.h"

#include <cmath>

#include "engine/core/Clock.h"
#include "engine/draw/Camera.h"
#include "game/core/Auto.h"
#include "game/customisation/LassoDef.h"
#include "game/customisation/LassoManager.h"
#include "game/run/GM.h"
#include "game/run/Player.h"

namespace game {

FIELDS(Rope, meshObject, jointHand, jointLoop, lassooArc, defaultLoopOffset)

namespace {
constexpr float kTrailing = 15;  // a second
constexpr float kArcLength = 6;
constexpr float kClosedLoop = 0.1f;
constexpr float kLeastView = 25;  // degrees; a loop that is seen from its edge looks like a plank
}  // namespace

void Rope::OnStart() { lassoDef = Get<LassoDef>(); }

void Rope::OnEnable() {
  swings = false;
  const Transform* rider = transform()->parent();
  if (!rider) return;
  start = rider->Find("offset/ctrl_main/ctrl_hips/ARM_L/SKELETON/joint_Bottom");
  oldLassoRing = rider->Find("LandingRange/Player_LassoPos/lassoRing");
}

// After the animations, so that the rope does not leave the hand.
void Rope::OnLateUpdate() {
  if (!start || !oldLassoRing) return;
  jointHand->SetPosition(start->position());
  if (GM::Instance()->gameState == GameState::Zoo || LassoManager::Instance()->isInitLassoMadel) {
    ForceRopeToStandardPosition();
    return;
  }
  switch (Player::Instance()->state) {
    case PlayerState::riding:
    case PlayerState::flying: {
      const Vec3 hangs = jointHand->position() + defaultLoopOffset;
      const float follows = std::exchange(swings, true) ? kTrailing * Clock::dt() : 1;
      PlaceLoop(Lerp(Vec2(loopWorldPos), Vec2(hangs), follows));
      OpenToCamera(transform()->rotation());
      break;
    }
    case PlayerState::waitingForStart:
      ForceRopeToStandardPosition();
      break;
    case PlayerState::landing:
      // The rider leans towards the animal, but the loop flies level.
      OpenToCamera(AngleAxis(transform()->eulerAngles().y, {0, 1, 0}));
      if (lassooSet && targetAnimal) jointLoop->SetPosition(targetAnimal->position());
      break;
    case PlayerState::crashed:
      if (meshObject->activeSelf()) SwitchOffRope();
      break;
    case PlayerState::UI:
      break;
  }
}

void Rope::ForceRopeToStandardPosition() {
  PlaceLoop(Vec2(jointHand->position() + defaultLoopOffset));
}

void Rope::PlaceLoop(Vec2 across) {
  temp = across;
  loopWorldPos = {temp, jointHand->position().z};
  jointLoop->SetPosition(loopWorldPos);
}

void Rope::OpenToCamera(Quat rotation) {
  const Camera* camera = Camera::Main();
  if (!camera) return;
  jointLoop->SetRotation(rotation);
  const Vec3 view = glm::normalize(camera->transform()->position() - jointLoop->position());
  const float above = glm::degrees(std::asin(view.y));
  if (above >= kLeastView) return;
  const Vec3 side = glm::cross(Vec3(0, 1, 0), view);
  jointLoop->SetRotation(AngleAxis(kLeastView - above, side) * jointLoop->rotation());
}

Routine Rope::GrabAnimal(Ref<Transform> newTarget, float transitionLength) {
  lassooArc->SetActive(true);
  Transform* arc = lassooArc->transform();
  arc->LookAt(newTarget->position());
  const float length = glm::distance(arc->position(), newTarget->position());
  arc->SetLocalScale({arc->localScale().x, arc->localScale().y, length / kArcLength});
  co_await Auto::MoveToTransform(jointLoop, newTarget, transitionLength);
  lassooArc->SetActive(false);
  targetAnimal = newTarget;
  jointLoop->SetLocalScale({kClosedLoop, 1, kClosedLoop});
  lassooSet = true;
}

void Rope::SwitchOffRope() {
  meshObject->SetActive(false);
  if (lassoDef) lassoDef->SetPfxState(false);
}

void Rope::ResetRope() {
  if (meshObject->activeSelf()) return;
  lassooSet = false;
  lassooArc->SetActive(false);
  transform()->SetLocalScale(1);
  jointLoop->SetLocalScale(1);
  swings = false;
  meshObject->SetActive(true);
  if (lassoDef) lassoDef->SetPfxState(true);
}

}  // namespace game
