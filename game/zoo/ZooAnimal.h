#pragma once
#include "engine/animation/Animator.h"
#include "engine/core/Names.h"
#include "engine/scene/Transform.h"
#include "game/Game.h"

namespace engine {
class BoxCollider;
}

namespace game {

class ZooEnclosureSection;

NAMED_ENUM(ZooState, Spawning, Despawning, Idle, Walking, Special)

// The life of a grown animal in its enclosure: it comes out of the shelter, then rests, walks a
// little, does its special thing, and looks up when it is tapped. It stands beside the object's
// Animal, which sleeps meanwhile.
class ZooAnimal : public Component {
  COMPONENT(ZooAnimal, Component)
 public:
  void Despawn();
  void AcknowledgeClick();  // the player has tapped it
  void Acknowledge();       // turns to the player at once
  void EnclosureSelected() { encloseSelected = true; }
  void EnclosureUnselected() { encloseSelected = false; }
  Quat ChooseDirection();  // for a new walk
  float CheckDirection();  // free metres ahead

  ZooState currentState = ZooState::Spawning;
  bool dontWander = false;
  Vec3 spawnTargetPosition{0};  // in the enclosure
  Ref<ZooEnclosureSection> parentEnclosure;

 protected:
  void OnCreate() override;
  void OnEnable() override;
  void OnUpdate() override;

 private:
  void GoIdle();
  float AboutAsLongAs(float seconds) const;
  void FacePlayer();
  void Spawning();
  void Despawning();
  void Idle();
  void Walking();
  void Special();

  float stateChangeTimer = 0;  // seconds
  float idleLength = 8, walkingLength = 6, SpecialLength = 3;
  float minLengthMultiplier = 0.4f, maxLengthMultiplier = 1.2f;
  float speed = 2, speedMin = 1.5f, speedMax = 2.5f;  // metres a second
  float rotationSpeed = 15;                           // part of the turn in a second
  float zooAnimModifier = 0.5f;                       // speed to the pace of its steps
  Quat targetRotation = Quat(1, 0, 0, 0);
  Ref<BoxCollider> boxCollider;
  Ref<Animator> anim;
  bool encloseSelected = false, firstSpawnMoveComplete = false;
  float scalingCounter = 0;
  Vec3 defaultScale{1};
  bool checkDirectionThisFrame = false;
  float directionCache = 0;
};

}  // namespace game
