#include "game/course/Bullet.h"

#include "engine/core/Clock.h"
#include "engine/scene/ObjectPool.h"
#include "engine/scene/Transform.h"
#include "game/course/Explosion.h"

namespace game {

FIELDS(Bullet, explosionPrefab, shootDistance, shootSpeed)

void Bullet::OnEnable() { StartRoutine(Shoot()); }

Routine Bullet::Shoot() {
  for (float travelled = 0; travelled < shootDistance;) {
    const float step = shootSpeed * Clock::dt();
    travelled += step;
    transform()->Translate({0, 0, step});
    co_await NextFrame();
  }
  ObjectPool::Spawn(explosionPrefab->object(), transform()->position());
  ObjectPool::Recycle(object());
}

}  // namespace game
