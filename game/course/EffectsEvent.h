#pragma once
#include <string>
#include <vector>

#include "engine/core/Curve.h"
#include "engine/scene/Component.h"
#include "game/core/sound/SoundParam.h"
#include "game/course/ShakeEvent.h"

namespace engine {
class ParticleSystem;
}

namespace game {

class Animal;
class Player;

// All that a moment of the game sets off: particles, a shake, a flash, a sound, a blink of slow
// motion. It stands on a template; copies come from its pool and go back by themselves.
class EffectsEvent : public Component {
  COMPONENT(EffectsEvent, Component)
 public:
  // Once the frame is drawn: at a place in the world, or below a parent and moving with it.
  static void SpawnEffect(EffectsEvent* original, Transform* parent, Vec3 position, Animal* animal,
                          Player* player, float recycleTime = 0);
  static void ProcessPendingEffects();  // begins what was asked for during the frame
  // At once, one from its pool. Does nothing without an effect.
  static void PlayAt(const Ref<EffectsEvent>& original, Vec3 position, Animal* animal = nullptr);
  // On one that was just taken from its pool, to which it returns after so many seconds at least.
  void TriggerEffect(Animal* sourceAnimal, float recycleTime = 0);
  void CancelRecycle();  // it stays until its owner gives it back

  void StartShake();
  void PlayGlobalParticle(Vec3 position);
  void PlayFootStepSound(Animal* source, bool onOwnObject);

  // ---- some things are left out when the effect comes from an animal that nobody rides
  bool useShake = false, supressShakeWhenNotRidden = false;
  float shakeDelay = 0;  // seconds
  ShakeEvent shake;
  bool useTimeSlow = false, supressSlowWhenNotRidden = false;
  float slowSpeed = 1, slowDuration = 0;  // part of the usual speed, real seconds
  bool useScreenFlash = false;
  Color flashColor;
  float flashDuration = 0;

  // ---- particles: its own, and those of a GlobalParticleSystem
  Ref<ParticleSystem> particles;
  bool useGlobalParticleSystem = false;
  int globalParticleIndex = 0;
  // Particles take colours of the zone, each by its key, in the shades that they have.
  bool useMaterialOverride = false;
  std::vector<Ref<ParticleSystem>> particleSystems;
  std::vector<std::string> colorKeys;

  bool useSound = false, positional = true, onlyWhenRidden = false;
  std::string soundEvent;
  std::vector<SoundParam> soundParams;

  bool onlyOnGround = false;  // an animal that is in the air leaves it out

 protected:
  void OnCreate() override;
  void OnDisable() override;

 private:
  bool Counts(const Animal* source, bool onlyRidden) const;
  void TakeZoneColors();
  void PlaySound(Animal* source);
  void Recycle();
  Routine SlowTime();

  std::vector<Gradient> shades_;        // of the particle systems, as the template has them
  bool waitToRecycleCoroutine = false;  // it will go back, or its owner has taken that over
};

}  // namespace game
