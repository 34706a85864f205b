#include "game/zoo/ZooEnclosureShelters.h"

#include <algorithm>

#include "engine/animation/Animator.h"
#include "engine/core/Layers.h"
#include "engine/physics/BoxCollider.h"
#include "engine/scene/Templates.h"
#include "engine/scene/World.h"
#include "game/airships/DecorationData.h"
#include "game/airships/ZooAirshipBase.h"
#include "game/airships/ZooAirshipManager.h"
#include "game/run/kinds/AnimalMeta.h"

namespace game {

FIELDS(ZooEnclosureShelters, shelters, preventRotation)

namespace {
void TurnTo(Transform* part, float yaw, bool inWorld) {
  Vec3 angles = inWorld ? part->eulerAngles() : part->localEulerAngles();
  angles.y = yaw;
  inWorld ? part->SetEulerAngles(angles) : part->SetLocalEulerAngles(angles);
}
}  // namespace

void ZooEnclosureShelters::OnCreate() { StartRoutine(SetUp()); }

Routine ZooEnclosureShelters::SetUp() {
  const auto airships = ZooAirshipManager::Instance();
  while (!airships->GetAirship()) co_await NextFrame();
  const std::string moves = airships->GetAirship()->zooItemUpgradeAnimController;
  for (const auto& shelter : shelters) {
    if (!shelter || shelter->Get<Animator>()) continue;
    auto* animator = shelter->Add<Animator>();
    animator->SetEnabled(false);
    if (!moves.empty()) animator->SetController(AnimatorController::Load(moves));
    if (!preventRotation) TurnTo(shelter->transform(), 240, false);
  }
  // Nobody walks through it.
  object()->GetOrAdd<BoxCollider>()->SetSize(Vec3(4));
  object()->SetLayer(Layers::Named("Obstacle"));
  if (!preventRotation) TurnTo(transform(), 0, true);
}

SceneObject* ZooEnclosureShelters::GetShelterAtIdx(int idx) const {
  return shelters.empty() ? nullptr
                          : shelters[static_cast<size_t>(Clamp(idx, 0, Count() - 1))].get();
}
SceneObject* ZooEnclosureShelters::ShowShelterForLevel(int level) {
  // One shelter may serve several levels.
  SceneObject* shown = level < 0 ? nullptr : GetShelterAtIdx(level);
  for (const auto& shelter : shelters)
    if (shelter) shelter->SetActive(shelter.get() == shown);
  return shown;
}
SceneObject* ZooEnclosureShelters::ShowShelterForChristmas(AnimalMeta* kind,
                                                           DecorationData* decoration, int level,
                                                           const std::string& path) {
  const bool usual =
      !decoration || decoration->IsDefault() || !kind || !kind->enclosureBuilt().Value();
  if (!usual && path.empty()) return nullptr;
  if (tempHome) World::Destroy(tempHome.get());
  tempHome = nullptr;
  if (usual) return ShowShelterForLevel(level);
  ShowShelterForLevel(-1);
  if (SceneObject* original = Templates::Load(path))
    tempHome = World::Instantiate(original, object());
  return tempHome.get();
}

}  // namespace game
