#include "game/course/GlobalParticleSystem.h"

#include "engine/draw/ParticleSystem.h"
#include "game/course/LevelSpawner.h"

namespace game {

RECORD(ParticleEmitDef, particleSystem, emitCount)
RECORD(GlobalParticleContainer, mainParticles, subEmitters)
FIELDS(GlobalParticleSystem, particleSystems)

static void Emit(const ParticleEmitDef& def) {
  if (def.particleSystem) def.particleSystem->Emit(def.emitCount);
}

void GlobalParticleSystem::OnCreate() {
  const auto keep = [](ParticleEmitDef& def) {
    if (def.particleSystem) def.shades = def.particleSystem->color;
  };
  for (GlobalParticleContainer& container : particleSystems) {
    keep(container.mainParticles);
    for (ParticleEmitDef& def : container.subEmitters) keep(def);
  }
}

void GlobalParticleSystem::PlayParticlesAtPos(int index, Vec3 position) {
  const GlobalParticleContainer& container = particleSystems.at(static_cast<size_t>(index));
  transform()->SetPosition(position);
  Emit(container.mainParticles);
  for (const ParticleEmitDef& def : container.subEmitters) Emit(def);
}

void GlobalParticleSystem::PlayParticlesAtPos(int index, Vec3 position,
                                              const std::vector<std::string>& colorKeys) {
  const GlobalParticleContainer& container = particleSystems.at(static_cast<size_t>(index));
  if (const auto* colors = ColorsAt(position.z))
    for (size_t i = 0; i < colorKeys.size() && i <= container.subEmitters.size(); ++i) {
      const ParticleEmitDef& def = i == 0 ? container.mainParticles : container.subEmitters[i - 1];
      const auto found = colors->find(colorKeys[i]);
      if (found != colors->end() && def.particleSystem)
        def.particleSystem->color = Shaded(def.shades, found->second);
    }
  PlayParticlesAtPos(index, position);
}

const std::map<std::string, Color>* GlobalParticleSystem::ColorsAt(float depth) {
  const ZoneDef* zone = LevelSpawner::Instance()->GetZoneDefAtDepth(depth);
  return zone && !zone->pfxPaletteDict.empty() ? &zone->pfxPaletteDict : nullptr;
}

Gradient GlobalParticleSystem::Shaded(const Gradient& shades, Color color) {
  if (shades.empty()) return Gradient({{0, color}});
  std::vector<Gradient::Key> keys = shades.keys();
  for (Gradient::Key& key : keys) key.color = key.color * color;
  return Gradient(std::move(keys));
}

}  // namespace game
