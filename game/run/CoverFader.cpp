#include "game/run/CoverFader.h"

#include <algorithm>
#include <cmath>

#include "engine/core/Clock.h"
#include "engine/draw/Camera.h"
#include "engine/draw/ModelRenderer.h"
#include "engine/physics/Collider.h"
#include "engine/physics/Physics.h"
#include "engine/physics/TriangleTree.h"
#include "game/animals/Animal.h"
#include "game/course/Obstacle.h"
#include "game/run/CameraController.h"
#include "game/run/CameraTarget.h"
#include "game/run/GM.h"
#include "game/run/LandingRange.h"
#include "game/run/Player.h"

namespace game {

FIELDS(CoverFader, clearest, fadeTime, hidesFor, showsFor)

namespace {

bool Cuts(const Bounds& box, Vec3 from, Vec3 to) {
  const Vec3 way = to - from, low = box.min() - from, high = box.max() - from;
  float enters = 0, leaves = 1;
  for (int i = 0; i < 3; ++i) {
    if (std::fabs(way[i]) < 1e-4f) {
      if (low[i] > 0 || high[i] < 0) return false;
      continue;
    }
    const float a = low[i] / way[i], b = high[i] / way[i];
    enters = std::max(enters, std::min(a, b));
    leaves = std::min(leaves, std::max(a, b));
  }
  return enters < leaves;
}

// The crown reaches farther than what the herd runs into, and begins above it.
Bounds CrownOf(const Obstacle& tree, const Bounds& trunk) {
  constexpr float kFilled = 0.85f;  // of its box
  Bounds crown = trunk;
  for (const Renderer* part : tree.GetAllInChildren<Renderer>())
    crown.Encapsulate(part->worldBounds());
  const float top = crown.max().y, bottom = std::min(trunk.max().y, top);
  crown.center.y = (top + bottom) / 2;
  crown.extents = {crown.extents.x * kFilled, (top - bottom) / 2, crown.extents.z * kFilled};
  return crown;
}

// Face by face: what is seen of a thing may be far wider than what one runs into.
bool IsBefore(const Obstacle& thing, Vec3 eye, Vec3 at) {
  return std::ranges::any_of(thing.GetAllInChildren<ModelRenderer>(), [&](ModelRenderer* part) {
    return Cuts(part->worldBounds(), eye, at) && CoverFader::Hides(*part, eye, at);
  });
}

}  // namespace

// Of what moves, as if all that hangs on a joint were one ball.
bool CoverFader::Hides(ModelRenderer& body, Vec3 eye, Vec3 at) {
  if (body.model->rigid()) {
    const Vec3 from = body.transform()->InverseTransformPoint(eye) / body.scale;
    const Vec3 way = body.transform()->InverseTransformPoint(at) / body.scale - from;
    float distance = glm::length(way);
    return TriangleTree::Of(body.mesh())->Raycast(from, way / distance, distance);
  }
  const auto& balls = body.model->jointBounds();
  for (size_t i = 0; i < balls.size(); ++i) {
    const Transform* joint = body.Joint(body.model->joints()[i].name);
    const Vec3 size = balls[i].extents;
    if (!joint || std::min({size.x, size.y, size.z}) <= 0) continue;
    const Vec3 from = (joint->InverseTransformPoint(eye) - balls[i].center) / size;
    const Vec3 way = (joint->InverseTransformPoint(at) - balls[i].center) / size - from;
    const float nearest = Clamp01(-glm::dot(from, way) / glm::dot(way, way));
    if (glm::length(from + nearest * way) < 1) return true;
  }
  return false;
}

void CoverFader::OnLateUpdate() {
  const bool isRun = GM::Instance()->gameState == GameState::Game;
  const CameraTargetState view = CameraTarget::Instance()->state;
  const bool ridesOn = view == CameraTargetState::reviving;  // he sees what waits for him
  const bool isFallen = isRun && !ridesOn && Player::Instance()->state == PlayerState::crashed;
  for (Cover& cover : covers_) cover.hides = false;
  const Camera* camera = CameraController::Instance()->mainCamera.get();
  if (isRun && camera && (ridesOn || view == CameraTargetState::leadPlayer)) {
    if (isFallen)
      FindWhatLiesOverRider(camera->transform()->position());
    else
      FindCovers(camera->transform()->position());
  }
  std::erase_if(covers_, [&](Cover& cover) {
    const float dt = Clock::unscaledDt(), step = dt / fadeTime;
    cover.other = cover.hides == cover.isClear ? 0 : cover.other + dt;
    // A bird that has crossed the view is there again at once: the rider may run into it.
    const bool flitsBy = !isFallen && dynamic_cast<const Animal*>(cover.thing.get());
    const float wait = !cover.isClear ? hidesFor : flitsBy ? 0 : showsFor;
    if (cover.other > wait) cover.isClear = cover.hides;
    cover.faded = Clamp01(cover.faded + (cover.isClear ? step : -step));
    if (cover.thing && (cover.hides || cover.faded > 0)) {
      Show(cover, Lerp(1, clearest, cover.faded));
      return false;
    }
    Restore(cover);
    return true;
  });
}

void CoverFader::FindCovers(Vec3 eye) {
  static const uint32_t kThings = Layers::Mask({"Obstacle"});
  constexpr float kWidest = 5, kRing = 1.6f, kTall = 3.5f;  // metres
  constexpr float kHip = 0.5f, kChest = 1.2f, kHead = 1.4f;
  const auto rider = Player::Instance();
  const Vec3 at = rider->transform()->position();
  std::vector<Vec3> seen{at + Vec3(0, kChest, 0)};
  if (rider->landingRange && rider->landingRange->object()->activeInHierarchy()) {
    const Vec3 ring = rider->landingRange->transform()->position();
    for (const float side : {-kRing, 0.0f, kRing}) seen.push_back(ring + Vec3(side, 0, 0));
  }
  Bounds room{eye, Vec3(0)};
  room.Encapsulate({{at.x, 0, at.z}, {kWidest, 0, 0}});
  for (const Collider* c : Physics::OverlapBox(room.center, room.extents, {1, 0, 0, 0}, kThings)) {
    Obstacle* thing = c->GetInParents<Obstacle>();
    if (!thing || thing->smashed) continue;
    const Bounds trunk = c->bounds();
    if (trunk.center.z > at.z) continue;  // he may still run into it
    if (thing->isCenterEdge) {
      if (std::ranges::any_of(seen, [&](Vec3 to) { return IsBefore(*thing, eye, to); })) Add(thing);
      continue;
    }
    if (thing->obstacleType != ObstacleType::Tree) continue;
    const Bounds crown = CrownOf(*thing, trunk);
    if (std::any_of(seen.begin(), seen.end(),
                    [&](Vec3 to) { return Cuts(trunk, eye, to) || Cuts(crown, eye, to); }))
      Add(thing);
  }
  static const uint32_t kHerd = Layers::Mask({"Animal"});
  for (const Collider* c : Physics::OverlapBox(room.center, room.extents, {1, 0, 0, 0}, kHerd)) {
    Animal* animal = c->GetInParents<Animal>();
    if (!animal || animal->IsSteed() || !Cuts(c->bounds(), eye, seen[0])) continue;
    const bool all = Cuts(c->bounds(), eye, at + Vec3(0, kHip, 0)) &&
                     Cuts(c->bounds(), eye, at + Vec3(0, kHead, 0));
    if (all || animal->IsFlyer() || c->bounds().max().y > kTall) Add(animal);
  }
}

void CoverFader::FindWhatLiesOverRider(Vec3 eye) {
  constexpr float kUp = 0.2f, kTouched = 0.3f;  // metres
  constexpr float kGone = -50;                  // he has been eaten
  static const uint32_t kThings = Layers::Mask({"Obstacle"});
  const auto rider = Player::Instance();
  const Vec3 at = rider->hipsTransform->position() + Vec3(0, kUp, 0);
  if (at.y < kGone) return;
  const float far = glm::distance(eye, at) - kTouched;
  for (const RaycastHit& hit : Physics::RaycastAll(eye, at - eye, far, kThings))
    if (Obstacle* thing = hit.collider->GetInParents<Obstacle>()) Add(thing);
  constexpr float kWidest = 8;  // metres
  for (const Collider* c : Physics::OverlapSphere(at, kWidest, kThings)) {
    Obstacle* thing = c->GetInParents<Obstacle>();
    if (thing && !thing->smashed && IsBefore(*thing, eye, at)) Add(thing);
  }
  const Ref<Animal>& steed = rider->steed;
  if (steed && steed->state == AnimalState::crashed && Hides(*steed->skinnedMeshRenderer, eye, at))
    Add(steed.get());
}

void CoverFader::Add(Component* thing) {
  const auto known = std::find_if(covers_.begin(), covers_.end(),
                                  [&](const Cover& c) { return c.thing.get() == thing; });
  if (known != covers_.end()) {
    known->hides = true;
    return;
  }
  Cover cover{Ref<Component>(thing), {}, 0, true};
  for (Renderer* r : thing->GetAllInChildren<Renderer>()) {
    Part part{Ref<Renderer>(r), r->sharedMaterials(), {}};
    for (const MaterialRef& solid : part.solid) {
      part.clear.push_back(solid ? solid->Copy() : nullptr);
      if (solid && solid->shader == ShaderKind::Lit)
        part.clear.back()->shader = ShaderKind::Transparent;
    }
    r->SetSharedMaterials(part.clear);
    cover.parts.push_back(std::move(part));
  }
  covers_.push_back(std::move(cover));
}

void CoverFader::Show(const Cover& cover, float alpha) {
  for (const Part& part : cover.parts)
    for (size_t i = 0; i < part.clear.size(); ++i) {
      if (!part.clear[i]) continue;
      Color color = part.solid[i]->GetColor();
      color.a *= alpha;
      part.clear[i]->SetColor("_Color", color);
    }
}

// Unless it stands elsewhere by now, in the colours of another zone.
void CoverFader::Restore(const Cover& cover) {
  for (const Part& part : cover.parts)
    if (part.renderer && part.renderer->sharedMaterials() == part.clear)
      part.renderer->SetSharedMaterials(part.solid);
}

}  // namespace game
