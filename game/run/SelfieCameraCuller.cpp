#include "game/run/SelfieCameraCuller.h"

#include <algorithm>

#include "engine/draw/ModelRenderer.h"
#include "engine/physics/Physics.h"
#include "engine/scene/World.h"
#include "game/animals/Animal.h"
#include "game/animals/AnimalFollower.h"
#include "game/core/TimeManager.h"
#include "game/course/Obstacle.h"
#include "game/course/Pickup.h"
#include "game/run/AnimalCaptureController.h"
#include "game/run/CameraController.h"
#include "game/run/Player.h"
#include "game/run/ScrollingBackground.h"

namespace game {

FIELDS(SelfieCameraCuller, sideCuller, cullLayers, radius, distance, floor)

namespace {

using Colliders = std::vector<Ref<Collider>>;

bool Holds(const Colliders& list, const Ref<Collider>& c) {
  return std::find(list.begin(), list.end(), c) != list.end();
}

bool IsSideWall(const Ref<Collider>& c) {
  return c && c->object()->layer() == Layers::Named("SideObstacle");
}

void SwitchRenderers(const Component* of, bool shown) {
  for (Renderer* renderer : of->GetAllInChildren<Renderer>(true)) renderer->SetEnabled(shown);
}

}  // namespace

void SelfieCameraCuller::OnUpdate() {
  // From the run's camera the same line would meet the herd ahead of the rider.
  if (!TimeManager::Instance()->Paused() || !AnimalCaptureController::Instance()->IsInPicture())
    return;
  colliders.clear();
  for (const RaycastHit& hit : Physics::SphereCastAll(transform()->position(), radius,
                                                      transform()->forward(), distance, cullLayers))
    colliders.push_back(hit.collider);

  for (const Ref<Collider>& c : colliders) {
    if (std::erase(prevHits, c) > 0) continue;
    Show(c.get(), false);
    currentlyCulled.push_back(c);
  }
  temp = prevHits;
  prevHits = colliders;
  // A side of the course comes back only once none of its walls is in the way.
  if (sideCuller && std::any_of(colliders.begin(), colliders.end(), IsSideWall)) return;
  for (const Ref<Collider>& c : temp) {
    if (Holds(prevHits, c)) continue;
    Show(c.get(), true);
    std::erase(currentlyCulled, c);
  }
}

void SelfieCameraCuller::ClearCulling() {
  for (const Ref<Collider>& c : currentlyCulled) Show(c.get(), true);
  currentlyCulled.clear();
  prevHits.clear();
}

void SelfieCameraCuller::Show(Collider* collider, bool shown) const {
  if (!collider) return;
  if (const Obstacle* obstacle = collider->Get<Obstacle>()) {
    if (sideCuller)
      ShowSideWalls(obstacle, shown);
    else
      SwitchRenderers(obstacle, shown);
  }
  if (const Pickup* crate = collider->Get<Pickup>()) SwitchRenderers(crate, shown);
  if (const Animal* animal = collider->Get<Animal>();
      animal && animal != Player::Instance()->steed.get()) {
    animal->skinnedMeshRenderer->SetEnabled(shown);
    for (const auto& part : animal->subRenderers)
      if (part) part->SetEnabled(shown);
    for (const auto& follower : animal->animalFollowerList)
      if (follower) SwitchRenderers(follower.get(), shown);
  }
}

void SelfieCameraCuller::ShowSideWalls(const Obstacle* wall, bool shown) const {
  const auto side = [](const Obstacle* o) { return o->transform()->worldScale().x; };
  const bool left = side(wall) >= 0;
  for (const Obstacle* other : World::FindAll<Obstacle>())
    if (other->object()->layer() == Layers::Named("SideObstacle") &&
        (left ? side(other) > 0 : side(other) < 0))
      SwitchRenderers(other, shown);
  floor->object()->SetActive(!shown);
  floor->transform()->SetLocalScale({left ? 1 : -1, 1, 1});
  floor->SetSharedMaterials(CameraController::Instance()->bg->Get<Renderer>()->sharedMaterials());
}

}  // namespace game
