#pragma once
#include <vector>

#include "engine/scene/Component.h"
#include "game/Game.h"

namespace engine {
class ParticleSystem;
}

namespace game {

// Lets a movement throw out particles.
class EmitterHook : public Component {
  COMPONENT(EmitterHook, Component)
 public:
  void Emit(int index);

 private:
  std::vector<Ref<ParticleSystem>> emitter;
  std::vector<int> particleNumbers;  // of each
};

}  // namespace game
