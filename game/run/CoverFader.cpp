#include "game/run/CoverFader.h"

#include <algorithm>
#include <cmath>

#include "engine/core/Clock.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Renderer.h"
#include "engine/physics/Collider.h"
#include "engine/physics/Physics.h"
#include "game/animals/Animal.h"
#include "game/course/Obstacle.h"
#include "game/run/CameraController.h"
#include "game/run/CameraTarget.h"
#include "game/run/GM.h"
#include "game/run/LandingRange.h"
#include "game/run/Player.h"

namespace game {

FIELDS(CoverFader, clearest, fadeTime)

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

}  // namespace

void CoverFader::OnLateUpdate() {
  for (Cover& cover : covers_) cover.hides = false;
  if (GM::Instance()->gameState == GameState::Game &&
      CameraTarget::Instance()->state == CameraTargetState::leadPlayer)
    FindCovers();
  std::erase_if(covers_, [&](Cover& cover) {
    const float step = Clock::unscaledDt() / fadeTime;
    cover.faded = Clamp01(cover.faded + (cover.hides ? step : -step));
    if (cover.thing && cover.faded > 0) {
      Show(cover, Lerp(1, clearest, cover.faded));
      return false;
    }
    Restore(cover);
    return true;
  });
}

void CoverFader::FindCovers() {
  static const uint32_t kThings = Layers::Mask({"Obstacle"});
  constexpr float kWidest = 5, kChest = 1.2f, kRing = 1.6f, kTall = 3.5f;  // metres
  const auto rider = Player::Instance();
  const Camera* camera = CameraController::Instance()->mainCamera.get();
  if (!camera) return;
  const Vec3 eye = camera->transform()->position(), at = rider->transform()->position();
  std::vector<Vec3> seen{at + Vec3(0, kChest, 0)};
  if (rider->landingRange && rider->landingRange->object()->activeInHierarchy()) {
    const Vec3 ring = rider->landingRange->transform()->position();
    for (const float side : {-kRing, 0.0f, kRing}) seen.push_back(ring + Vec3(side, 0, 0));
  }
  Bounds room{eye, Vec3(0)};
  room.Encapsulate({{at.x, 0, at.z}, {kWidest, 0, 0}});
  for (const Collider* c : Physics::OverlapBox(room.center, room.extents, {1, 0, 0, 0}, kThings)) {
    Obstacle* thing = c->GetInParents<Obstacle>();
    if (!thing || thing->obstacleType != ObstacleType::Tree || thing->smashed) continue;
    const Bounds trunk = c->bounds();
    if (trunk.center.z > at.z) continue;  // he may still run into it
    const Bounds crown = CrownOf(*thing, trunk);
    if (std::any_of(seen.begin(), seen.end(),
                    [&](Vec3 to) { return Cuts(trunk, eye, to) || Cuts(crown, eye, to); }))
      Add(thing);
  }
  static const uint32_t kHerd = Layers::Mask({"Animal"});
  for (const Collider* c : Physics::OverlapBox(room.center, room.extents, {1, 0, 0, 0}, kHerd)) {
    Animal* animal = c->GetInParents<Animal>();
    if (!animal || animal == rider->steed || !Cuts(c->bounds(), eye, seen[0])) continue;
    if (animal->IsFlyer() || c->bounds().max().y > kTall) Add(animal);
  }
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
