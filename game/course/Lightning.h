#pragma once
#include "game/course/Hazard.h"

namespace game {

class EffectsEvent;

NAMED_ENUM(LightningState, waiting, warning, triggered, finished)

// Warns long before, crackles, then strikes: burns riders far around and smashes what is near.
class Lightning : public Hazard {
  COMPONENT(Lightning, Hazard)
 protected:
  void OnEnable() override;
  void OnUpdate() override;
  virtual void LightningStrike();

 private:
  void Burn();

  LightningState lightningState = LightningState::waiting;
  float warningDistance = 0;                  // metres
  float triggerTime = 0, triggerCounter = 0;  // seconds from the crackling to the strike
  float burnRadius = 0;
  Ref<ParticleSystem> triggerParticle;
  Ref<EffectsEvent> lightningEffectPrefab;
};

}  // namespace game
