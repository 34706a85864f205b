#include "game/live_events/BossSteering.h"

#include <algorithm>
#include <cmath>

#include "engine/core/Clock.h"
#include "engine/scene/ObjectPool.h"
#include "game/animals/Animal.h"
#include "game/core/sound/AudioGlobal.h"
#include "game/course/AnimalSpawner.h"
#include "game/course/EffectsEvent.h"
#include "game/course/LevelSpawner.h"
#include "game/course/ZoneSpecificColorObject.h"
#include "game/live_events/SpecialBossGameUI.h"
#include "game/live_events/SpecialBossManager.h"
#include "game/live_events/SpecialBossUIController.h"
#include "game/run/Player.h"
#include "game/run/kinds/AnimalVariantMetaBase.h"

namespace game {

FIELDS(BossSteering, runsFor, restsFor, farAhead, nearAhead, swing, swingTime, trouble,
       troubleEvery, troubleLasts, arrival)

constexpr float kSeen = 55;  // metres from which the rider sees him well
constexpr float kGone = 200;
constexpr float kLost = -45;     // a little more, and the herd gives him up
constexpr float kHerdPace = 20;  // length of the vector of an animal that just runs

static bool IsTamed() { return SpecialBossManager::Instance()->GetPresentCollentedThisGame() > 0; }

void BossSteering::OnEnable() {
  arrived_ = false;
  measured_ = 0;
}

// On his back one is safe from what he has left behind.
void BossSteering::OnUpdate() {
  const bool ridden = animal && animal->state == AnimalState::ridden;
  if (ridden && !ridden_) Player::Instance()->StopFire(false);
  ridden_ = ridden;
}

Vec3 BossSteering::CalculateTargetVector() {
  Vec3 v = GalvorneAI::CalculateTargetVector();
  const auto player = Player::Instance();
  if (player->state == PlayerState::crashed || player->state == PlayerState::UI) return v;
  const float ahead = animal->transform()->position().z - player->transform()->position().z;
  if (!arrived_ && ahead < kSeen && player->state == PlayerState::riding) Arrive();
  if (ahead < kLost && !IsTamed()) ComeAgain();
  if (ahead < 0 && v.z < 1) v.y = std::max(v.y, kHerdPace);  // then the herd does not hold him up
  if (swing > 0) v.x += swing * std::sin(static_cast<float>(Clock::time()) * 2 * kPi / swingTime);
  const float faster =
      Pace(ahead) / (kHerdPace * animal->galvorningSpeedModifier * animal->randomSpeedModifier);
  v = {v.x * faster, v.y * faster, v.z};  // the last is no speed, but how urgently he turns
  if (arrived_ && !IsTamed()) LeaveTrouble(ahead);
  return v;
}

void BossSteering::Arrive() {
  arrived_ = true;
  began_ = Clock::time();
  troubleZ_ = animal->transform()->position().z;
  EffectsEvent::PlayAt(arrival, animal->transform()->position(), animal.get());
  AudioGlobal::Bark(animal->object(), animal->animalVariantMeta->genusName(),
                    SpecialBossManager::Instance()->GetActiveAnimalId(), 100);
  if (SpecialBossGameUI* screen = SpecialBossManager::Instance()->uIController().gameUI())
    screen->AnnounceBoss();
}

// A fast rider leaves him behind where trees stand close.
void BossSteering::ComeAgain() {
  const float z = Player::Instance()->transform()->position().z;
  const PathState path =
      LevelSpawner::Instance()->GetPathStateAt(z + AnimalSpawner::Instance()->animalSpawnPosition);
  const Vec3 at = animal->transform()->position();
  animal->transform()->SetPosition(path.isValid ? AnimalSpawner::PlaceInPath(path)
                                                : Vec3(at.x, at.y, z + kLost));  // not yet
  OnEnable();
}

// Metres a second that bring him to his place before the rider.
float BossSteering::Pace(float ahead) {
  const double now = Clock::time();
  const float riderZ = Player::Instance()->transform()->position().z;
  const float usual = Player::Instance()->Pace();
  if (measured_ == 0) {
    riderSpeed_ = kHerdPace;
  } else if (now > measured_) {
    // A rider who is put somewhere else is no fast rider.
    const float speed = (riderZ - riderZ_) / static_cast<float>(now - measured_);
    if (speed >= 0 && speed < 2 * usual) riderSpeed_ = Lerp(riderSpeed_, speed, 0.3f);
  }
  measured_ = now;
  riderZ_ = riderZ;
  const auto cycle = static_cast<float>(std::fmod(now - began_, runsFor + restsFor));
  // Who has been tamed takes his leave once the rider is off.
  const float far = std::max(farAhead, usual * 1.1f);  // a fast one needs more room
  const float place = IsTamed() ? kGone : !arrived_ ? farAhead : cycle > runsFor ? nearAhead : far;
  return std::max(0.0f, riderSpeed_ + Clamp((place - ahead) * 0.7f, -12.0f, 14.0f));
}

void BossSteering::LeaveTrouble(float ahead) {
  constexpr float kFair = 0.75f;  // seconds that the rider has to see it coming
  constexpr float kBehind = 3;    // metres from him to what he leaves
  constexpr float kBodies = 2;    // metres that it and the steed take up
  constexpr float kReads = 2.2f;  // seconds: words before the course tell what he is about to do
  if (Clock::time() - began_ < kReads) return;
  const Vec3 here = animal->transform()->position();
  const float fair = kBehind + kBodies + Player::Instance()->Pace() * kFair;
  if (!trouble || ahead < fair || here.z - troubleZ_ < troubleEvery) return;
  troubleZ_ = here.z;
  SceneObject* left = ObjectPool::Spawn(trouble.get(), Vec3(here.x, 0, here.z - kBehind));
  if (const auto thing = left->Get<ZoneSpecificColorObject>()) {
    thing->OnSpawn();
    if (const ZoneDef* zone = LevelSpawner::Instance()->GetZoneDefAtDepth(here.z))
      thing->SetColoursFromZone(*zone);
  }
  ObjectPool::Recycle(left, troubleLasts);
}

}  // namespace game
