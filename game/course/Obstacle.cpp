#include "game/course/Obstacle.h"

#include "engine/core/Log.h"
#include "engine/physics/Collider.h"
#include "game/course/EffectsEvent.h"
#include "game/course/LevelSpawner.h"
#include "game/course/WorldDef.h"
#include "game/events/SpecialEventManager.h"

namespace game {

FIELDS(Obstacle, obstacleType, justScenery, smashStrength, indestructable, destructionEffectsPrefab,
       effectPos, replaceInSpecialEvents, isHighObstacle, isLevelEdge, isCenterEdge, isFallEdge,
       isFrontEdge, isArch, jumpingPlayerDoesntCollide, alpineGroundPlaneOffset,
       groundGreeblePlacements, raisedGreeblePlacements, hangingGreeblePlacements, lockRotation,
       lockFlip, lockLocalFlip)

void Obstacle::OnSpawn() {
  smashed = false;
  const Ref<LevelSpawner> course = LevelSpawner::Instance();
  if (course && course->currentWorld &&
      course->currentZone >= static_cast<int>(course->currentWorld->activeZones.size()))
    Log::Error("Current zone index ({}) is out of range", course->currentZone);
  ZoneSpecificColorObject::OnSpawn();
  if (justScenery)
    for (const auto& c : colliders)
      if (c) c->SetEnabled(false);
  if (lockRotation) transform()->SetRotation({1, 0, 0, 0});
  if (lockFlip) {
    Vec3 scale = transform()->localScale();
    scale.x = lockLocalFlip ? 1 : transform()->worldScale().x;
    transform()->SetLocalScale(scale);
  }
}

void Obstacle::OnRecycled() {
  if (!extraGreeblesSpawned.empty()) SpecialEventManager::Instance()->RecycleGreebles(this);
  ZoneSpecificColorObject::OnRecycled();
}

void Obstacle::DestroyObstacle() {
  if (!destructionEffectsPrefab) return;
  smashed = true;
  SetComponentsEnabled(false);
  PlayDestructionEffect();
}

void Obstacle::PlayDestructionEffect() const {
  EffectsEvent::PlayAt(destructionEffectsPrefab,
                       (effectPos ? *effectPos : *transform()).position());
}

void Obstacle::Init(Vec3 position) { transform()->SetPosition(position); }

}  // namespace game
