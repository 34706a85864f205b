#include "game/zoo/ZooAnimal.h"

#include <algorithm>

#include "engine/core/Clock.h"
#include "engine/core/Log.h"
#include "engine/core/Random.h"
#include "engine/draw/Camera.h"
#include "engine/draw/ModelRenderer.h"
#include "engine/draw/Ribbon.h"
#include "engine/physics/BoxCollider.h"
#include "engine/physics/Physics.h"
#include "engine/scene/ObjectPool.h"
#include "game/airships/ZooAirshipBase.h"
#include "game/airships/ZooAirshipManager.h"
#include "game/animals/Animal.h"
#include "game/core/sound/AudioGlobal.h"
#include "game/course/EffectsEvent.h"
#include "game/run/kinds/AnimalMeta.h"
#include "game/run/kinds/AnimalVariantMetaBase.h"
#include "game/zoo/ZooEnclosureSection.h"
#include "game/zoo/ZooManager.h"

namespace game {

FIELDS(ZooAnimal, idleLength, walkingLength, SpecialLength, minLengthMultiplier,
       maxLengthMultiplier, speedMin, speedMax, rotationSpeed, zooAnimModifier, dontWander)

namespace {
constexpr float kFarAway = 100;        // metres that an animal looks ahead
constexpr float kFullyGrownIn = 0.5f;  // seconds
Quat Yaw(int from, int to) {
  return FromEuler({0, static_cast<float>(Random::Range(from, to)), 0});
}
uint32_t WhatStopsAnimals() {
  static const uint32_t layers = Layers::Mask({"Animal", "Obstacle"});
  return layers;
}
}  // namespace

void ZooAnimal::OnCreate() { defaultScale = transform()->localScale(); }

void ZooAnimal::OnEnable() {
  speed = Random::Range(speedMin, speedMax);
  anim = object()->GetInChildren<Animator>();
  const auto animal = Get<Animal>();
  if (animal) {
    boxCollider = animal->Get<BoxCollider>();
    if (animal->trailEffect) animal->trailEffect->SetEnabled(false);
  }
  if (Transform* shadow = transform()->Find("shadowQuad")) shadow->object()->SetActive(true);
  if (firstSpawnMoveComplete) {
    transform()->SetLocalScale(defaultScale);
    currentState = ZooState::Idle;
    stateChangeTimer = Random::Range(0.0f, idleLength);
    targetRotation = Yaw(0, 360);
    if (!anim) return;
    anim->ResetTrigger("isWalking");
    anim->SetTrigger("isResetIdle");
    anim->SetBool("isIdle", true);
  } else {
    scalingCounter = 0;
    transform()->SetLocalScale(Vec3(0));
    currentState = ZooState::Spawning;
    if (anim) anim->SetTrigger("isWalking");
  }
}

void ZooAnimal::HasBeenOutside() {
  firstSpawnMoveComplete = true;
  OnEnable();
}
void ZooAnimal::Despawn() {
  if (currentState == ZooState::Despawning) return;
  scalingCounter = 1;
  currentState = ZooState::Despawning;
}

void ZooAnimal::OnUpdate() {
  stateChangeTimer -= Clock::dt();
  switch (currentState) {
    case ZooState::Spawning:
      Spawning();
      break;
    case ZooState::Despawning:
      Despawning();
      break;
    case ZooState::Idle:
      Idle();
      break;
    case ZooState::Walking:
      Walking();
      break;
    case ZooState::Special:
      Special();
      break;
  }
  Turn();
  if (anim) anim->SetFloat("walkAnimScale", zooAnimModifier * speed);
}

// A heavy one takes its time, and none begins or ends with a jerk.
void ZooAnimal::Turn() {
  if (std::exchange(turnsTo_, targetRotation) != targetRotation) turns_ = 0;
  if (AngleBetween(transform()->rotation(), targetRotation) <= 1) return;
  const auto animal = Get<Animal>();
  const float seconds = 0.3f + 0.1f * static_cast<float>(animal ? animal->weight : 0);
  // By then all but a 20th is done.
  turns_ = std::min(turns_ + Clock::dt() * 6 / (seconds * seconds), rotationSpeed);
  transform()->SetRotation(
      Slerp(transform()->rotation(), targetRotation, std::min(Clock::dt() * turns_, 1.0f)));
}

void ZooAnimal::GoIdle() {
  currentState = ZooState::Idle;
  if (anim) {
    anim->ResetTrigger("isWalking");
    anim->SetTrigger("isResetIdle");
  }
  stateChangeTimer =
      Random::Range(minLengthMultiplier * idleLength, maxLengthMultiplier * idleLength);
  firstSpawnMoveComplete = true;
}

void ZooAnimal::Spawning() {
  scalingCounter = MoveTowards(scalingCounter, 1, Clock::dt() / kFullyGrownIn);
  transform()->SetLocalScale(
      defaultScale * ZooManager::Instance()->animalSpawnScaleCurve.Evaluate(scalingCounter));
  const Vec3 way = spawnTargetPosition - transform()->localPosition();
  const float left = glm::length(way);
  if (left <= 0.5f) {
    if (scalingCounter == 1) GoIdle();
    return;
  }
  const Vec3 direction = way / left;
  transform()->SetPosition(transform()->position() + direction * speed * Clock::dt());
  targetRotation = LookRotation(direction);
  transform()->SetRotation(targetRotation);
}

void ZooAnimal::Despawning() {
  if (!parentEnclosure) {
    Log::Error("No Parent Enclosure");
    return;
  }
  transform()->SetLocalScale(
      defaultScale * ZooManager::Instance()->animalDespawnScaleCurve.Evaluate(scalingCounter));
  scalingCounter -= Clock::dt() / kFullyGrownIn;
  if (scalingCounter <= 0) parentEnclosure->RemoveAnimal(this);
}

void ZooAnimal::Idle() {
  if (stateChangeTimer >= 0) return StepAside();
  if (Random::Range(0, 2) == 0) {
    currentState = ZooState::Special;
    if (anim) anim->SetTrigger("isSpecial");
    stateChangeTimer = SpecialLength;
    return;
  }
  BeginWalk(ChooseDirection());
  const auto animal = Get<Animal>();
  if (const auto* variant = animal ? animal->animalVariantMeta.get() : nullptr)
    AudioGlobal::Bark(object(), variant->genusName(), variant->id, 15,
                      !variant->baseAnimalMeta()->enclosureBuilt().Value());
}

void ZooAnimal::BeginWalk(Quat way) {
  currentState = ZooState::Walking;
  if (anim) anim->SetTrigger("isWalking");
  stateChangeTimer =
      Random::Range(minLengthMultiplier * walkingLength, maxLengthMultiplier * walkingLength);
  targetRotation = way;
  checkDirectionThisFrame = true;
}

void ZooAnimal::StepAside() {
  constexpr float kLooksEvery = 0.5f;  // seconds
  constexpr int kTries = 6;
  crowdTimer -= Clock::dt();
  if (crowdTimer > 0 || dontWander) return;
  crowdTimer = kLooksEvery;
  const std::optional<Vec3> aside = InTheWay();
  if (!aside) return;
  const float room = (boxCollider ? boxCollider->GetSize().z : 0) + speed;
  const auto leads = [&](Quat way, float side) {
    return side * glm::dot(way * Vec3(0, 0, 1), *aside) >= 0.5f * glm::length(*aside) &&
           FreeWay(way) >= room;
  };
  // Once it has chosen a way it turns there, whatever moves meanwhile. Where others take up its own
  // side it crosses over, but nobody walks through whom he stands in.
  const bool mayCross = !StandsIn();
  if (leads(targetRotation, 1) || (mayCross && leads(targetRotation, -1)))
    return BeginWalk(targetRotation);
  for (const float side : {1.0f, -1.0f})
    for (int i = 0; i < kTries && (side > 0 || mayCross); ++i)
      if (const Quat way = ChooseDirection(); leads(way, side)) return BeginWalk(way);
}

std::optional<Vec3> ZooAnimal::InTheWay() const {
  const ZooAirshipBase* airship = ZooAirshipManager::Instance()->GetAirship();
  if (!airship) return {};
  if (airship->selectedAdultAnimal.get() == this) return BehindThing();
  const Vec3 place = transform()->position();
  if (const ZooAnimal* other = StandsIn()) return place - other->transform()->position();
  if (const Vec3 half = Body(); half != Vec3(0))
    if (const Transform* thing = ThingIn(place + Vec3(0, half.y, 0), half, transform()->rotation()))
      return place - thing->position();
  // The player looks at another one of this home, or at a baby: nobody stays before it.
  const auto& adult = airship->selectedAdultAnimal;
  const auto& baby = airship->selectedBabyAnimal;
  const Transform* shown = adult && adult->parentEnclosure == parentEnclosure ? adult->transform()
                           : baby && baby->parentEnclosure == parentEnclosure ? baby->transform()
                                                                              : nullptr;
  const Camera* camera = Camera::Main();
  if (!shown || !camera || !boxCollider) return {};
  const Vec3 eye = camera->transform()->position(), ground(1, 0, 1);
  const Vec3 sight = (shown->position() - eye) * ground, own = (place - eye) * ground;
  const float part = glm::dot(own, sight) / glm::dot(sight, sight);
  const Vec3 aside = own - sight * part;
  const float length = boxCollider->GetSize().z;
  const auto body = shown->Get<BoxCollider>();  // babies have none, and hop to and fro
  const float hides = 0.4f * (length + (body ? body->GetSize().z : length));
  return part > 0 && part < 1 && glm::length(aside) < hides ? std::optional(aside) : std::nullopt;
}

// The player looks at this one: it comes out from behind the golden statue.
std::optional<Vec3> ZooAnimal::BehindThing() const {
  constexpr float kHides = 5;  // metres behind it
  const Camera* camera = Camera::Main();
  if (!camera || !boxCollider) return {};
  const Vec3 place = transform()->position(), ground(1, 0, 1);
  const Vec3 sight = glm::normalize((place - camera->transform()->position()) * ground);
  const float half = boxCollider->GetSize().z / 4;  // less than that may be hidden
  const Transform* thing = ThingIn(place - sight * (kHides / 2) + Vec3(0, 1, 0),
                                   {half, 0.5f, kHides / 2}, LookRotation(sight));
  if (!thing) return {};
  const Vec3 from = (place - thing->position()) * ground;
  return from - sight * glm::dot(from, sight);
}

const Transform* ZooAnimal::ThingIn(Vec3 center, Vec3 halfSizes, Quat rotation) {
  for (const Collider* body :
       Physics::OverlapBox(center, halfSizes, rotation, Layers::Mask({"Obstacle"}))) {
    const Transform* in = body->transform()->parent();
    if (in && !in->Get<ZooEnclosureSection>()) return body->transform();  // not a home's wall
  }
  return nullptr;
}

// Boxes are slimmer than bodies: half of one is not enough. Ears and tails may touch.
Vec3 ZooAnimal::Body() const {
  return boxCollider ? boxCollider->GetSize() * transform()->localScale() * 0.65f : Vec3(0);
}

ZooAnimal* ZooAnimal::StandsIn() const {
  if (!boxCollider) return nullptr;
  const Vec3 half = Body();
  for (const Collider* body :
       Physics::OverlapBox(transform()->position() + Vec3(0, half.y, 0), half,
                           transform()->rotation(), Layers::Mask({"Animal"})))
    if (ZooAnimal* other = body->object()->Get<ZooAnimal>().get(); other && other != this)
      return other;
  return nullptr;
}

void ZooAnimal::Walking() {
  // Until it nearly faces its way it steps on the spot: else it would set off into what it leaves.
  const Vec3 ahead = transform()->forward();
  const float faces = glm::dot(ahead, targetRotation * Vec3(0, 0, 1));
  const float pace = speed * std::max(2 * faces - 1, 0.0f);
  transform()->SetPosition(transform()->position() + ahead * pace * Clock::dt());
  const float depth = boxCollider ? boxCollider->GetSize().z : 0;
  if (dontWander || stateChangeTimer < 0 || CheckDirection() < depth + speed) GoIdle();
}

void ZooAnimal::Special() {
  if (stateChangeTimer >= 0) return;
  currentState = ZooState::Idle;
  if (anim) anim->SetTrigger("isResetIdle");
  stateChangeTimer =
      Random::Range(minLengthMultiplier * idleLength, maxLengthMultiplier * idleLength);
}

// The freer of two ways. One with nothing in sight leads out of the enclosure.
Quat ZooAnimal::ChooseDirection() {
  float best = 0;
  Quat way(1, 0, 0, 0);
  for (int i = 0; i < 2; ++i) {
    const Quat turn = Yaw(0, 360);
    RaycastHit hit;
    if (Physics::Raycast(transform()->position() + Vec3(0, 0.1f, 0), turn * Vec3(0, 0, 1), kFarAway,
                         WhatStopsAnimals(), hit) &&
        hit.distance > best) {
      best = hit.distance;
      way = turn;
    }
  }
  return way;
}

// Looks every other time, and where it turns to: a fence that it turns away from still lies ahead.
float ZooAnimal::CheckDirection() {
  if (std::exchange(checkDirectionThisFrame, !checkDirectionThisFrame))
    directionCache = FreeWay(targetRotation);
  return directionCache;
}

float ZooAnimal::FreeWay(Quat way) const {
  const float width = boxCollider ? boxCollider->GetSize().x : 0;
  float free = kFarAway;
  for (const float side : {-0.5f, 0.0f, 0.5f}) {
    RaycastHit hit;
    if (Physics::Raycast(transform()->position() + way * Vec3(width * side, 0.1f, 0),
                         way * Vec3(0, 0, 1), kFarAway, WhatStopsAnimals(), hit))
      free = std::min(free, hit.distance);
  }
  return free;
}

void ZooAnimal::Acknowledge() {
  currentState = ZooState::Idle;
  stateChangeTimer = idleLength;
  targetRotation = Yaw(120, 200);
  transform()->SetRotation(targetRotation);
}

void ZooAnimal::AcknowledgeClick() {
  if (currentState == ZooState::Spawning) return;
  currentState = ZooState::Idle;
  stateChangeTimer = idleLength;
  targetRotation = Yaw(120, 200);
  const auto animal = Get<Animal>();
  const auto* variant = animal ? animal->animalVariantMeta.get() : nullptr;
  if (!anim || !variant) return;
  if (variant->baseAnimalMeta()->enclosureBuilt().Value()) {
    anim->SetTrigger("isHappy");
    AudioGlobal::Bark(object(), variant->genusName(), variant->id, 100);
    return;
  }
  anim->SetTrigger("isResetIdle");
  AudioGlobal::Bark(object(), variant->genusName(), variant->id, 50, true);
  const ZooAirshipBase* airship = ZooAirshipManager::Instance()->GetAirship();
  if (!airship) return;
  constexpr float kOverhead = 0.8f;  // metres
  Vec3 above = transform()->position();
  for (const ModelRenderer* part : object()->GetAllInChildren<ModelRenderer>())
    above.y = std::max(above.y, part->worldBounds().max().y);
  EffectsEvent::PlayAt(airship->sadEffectPrefab, above + Vec3(0, kOverhead, 0));
}

}  // namespace game
