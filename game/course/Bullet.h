#pragma once
#include "engine/scene/Component.h"
#include "game/Game.h"

namespace game {

class Explosion;

// Flies straight ahead and explodes.
class Bullet : public Component {
  COMPONENT(Bullet, Component)
 protected:
  void OnEnable() override;

 private:
  Routine Shoot();

  Ref<Explosion> explosionPrefab;
  float shootDistance = 0, shootSpeed = 0;  // metres, metres a second
};

}  // namespace game
