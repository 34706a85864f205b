#include "game/course/Arrows.h"

#include "engine/core/Random.h"
#include "engine/scene/SceneObject.h"
#include "game/core/sound/AudioGlobal.h"

namespace game {

FIELDS(Arrows, arrowAfter)

void Arrows::BeginFall() {
  // On a mirrored stretch they come from the same side as everywhere.
  const Vec3 world = transform()->worldScale();
  transform()->SetRotation({1, 0, 0, 0});
  transform()->SetLocalScale({world.x * transform()->localScale().x, world.y, world.z});
}

void Arrows::Whoosh() { AudioGlobal::FXWhooshArrow(missile.get()); }

void Arrows::Land() {
  state = FallState::crashed;
  missile->SetActive(false);
  arrowAfter->SetEulerAngles(
      {Random::Range(-5.0f, 5.0f), Random::Range(-20.0f, 20.0f), Random::Range(20.0f, 30.0f)});
  AudioGlobal::ArrowLand(arrowAfter->object());
}

}  // namespace game
