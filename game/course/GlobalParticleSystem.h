#pragma once
#include <map>
#include <string>
#include <vector>

#include "engine/core/Curve.h"
#include "game/core/Singleton.h"

namespace engine {
class ParticleSystem;
}

namespace game {

struct ParticleEmitDef {
  Ref<ParticleSystem> particleSystem;
  int emitCount = 1;
  Gradient shades;  // its colours as the template has them
};

struct GlobalParticleContainer {
  ParticleEmitDef mainParticles;
  std::vector<ParticleEmitDef> subEmitters;
};

// Particles for what happens all the time, like the dust of every step: one emitter for all of a
// kind, moved to wherever they are wanted.
class GlobalParticleSystem : public Singleton<GlobalParticleSystem> {
  COMPONENT(GlobalParticleSystem, Singleton<GlobalParticleSystem>)
 public:
  void PlayParticlesAtPos(int index, Vec3 position);
  // In colours of the zone there: the first key for the main particles, then for each sub-emitter.
  void PlayParticlesAtPos(int index, Vec3 position, const std::vector<std::string>& colorKeys);

  static const std::map<std::string, Color>* ColorsAt(float depth);  // null without a world
  static Gradient Shaded(const Gradient& shades, Color color);

 protected:
  void OnCreate() override;

 private:
  std::vector<GlobalParticleContainer> particleSystems;
};

}  // namespace game
