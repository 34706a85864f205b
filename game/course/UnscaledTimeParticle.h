#pragma once
#include "engine/scene/Component.h"
#include "game/Game.h"

namespace engine {
class ParticleSystem;
}

namespace game {

// Particles that go on while the game stands still.
class UnscaledTimeParticle : public Component {
  COMPONENT(UnscaledTimeParticle, Component)
 protected:
  void OnCreate() override;
  void OnUpdate() override;

 private:
  Ref<ParticleSystem> ps;
};

}  // namespace game
