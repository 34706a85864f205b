#include "game/course/Lightning.h"

#include "engine/core/Clock.h"
#include "engine/draw/ParticleSystem.h"
#include "engine/physics/Collider.h"
#include "engine/physics/Physics.h"
#include "engine/scene/SceneObject.h"
#include "game/animals/Animal.h"
#include "game/core/sound/AudioGlobal.h"
#include "game/course/EffectsEvent.h"

namespace game {

FIELDS(Lightning, warningDistance, triggerTime, burnRadius, triggerParticle, lightningEffectPrefab)

void Lightning::OnEnable() {
  lightningState = LightningState::waiting;
  RollTriggerDistance();
  triggerCounter = 0;
  Hide(warningParticle);
  Hide(triggerParticle);
  if (crater) crater->SetActive(false);
}

void Lightning::OnUpdate() {
  if (lightningState == LightningState::finished || DistanceAhead() > warningDistance) return;
  const Vec3 place = transform()->position();
  if (lightningState == LightningState::waiting) {
    lightningState = LightningState::warning;
    Show(warningParticle, place);
  }
  if (!IsTriggered()) return;
  if (lightningState == LightningState::warning) {
    lightningState = LightningState::triggered;
    AudioGlobal::FXWhooshLightning(object());
    Hide(warningParticle);
    Show(triggerParticle, place);
  }
  triggerCounter += Clock::dt();
  if (triggerCounter <= triggerTime) return;
  lightningState = LightningState::finished;
  LightningStrike();
  if (crater) crater->SetActive(true);
  Hide(triggerParticle);
  if (lightningEffectPrefab)
    EffectsEvent::PlayAt(lightningEffectPrefab,
                         place + lightningEffectPrefab->transform()->position());
}

void Lightning::LightningStrike() {
  Burn();
  SmashAround(transform()->position());
}

void Lightning::Burn() {
  for (const Collider* c :
       Physics::OverlapSphere(transform()->position(), burnRadius, smashLayerMask))
    if (const auto animal = c->GetInParents<Animal>()) animal->CatchFire();
}

}  // namespace game
