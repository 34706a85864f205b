#pragma once
#include <vector>

#include "engine/animation/ClipPlayer.h"
#include "engine/core/Names.h"
#include "engine/draw/ModelRenderer.h"
#include "engine/draw/ParticleSystem.h"
#include "engine/scene/Transform.h"
#include "game/Game.h"
#include "game/airships/PunterCarriage.h"

namespace game {

NAMED_ENUM(punterState, looking, walking, mergingIn, mergingOut, running, runToCarriage)

// One visitor of the zoo: runs in through the gate, walks after its carriage, steps aside to look
// at what lives there, and catches up.
class Punter : public Component {
  COMPONENT(Punter, Component)
 public:
  // A body, and the colours of all its parts.
  struct Look {
    ModelRef model;
    ModelColors colors;
  };

  void Init(bool enterFromShip, bool extraSpeedBoost, int tourType);
  void SelectNewCarriage();
  void SetWalkingTarget();
  static constexpr float kGrowing = 0.3f;  // seconds; also until it has gone
  void Leave();

  punterState currentState = punterState::looking;
  Ref<PunterCarriage> targetCarriage;

 protected:
  void OnUpdate() override;

 private:
  void Dress(int tourType);
  void SetSize(float part);
  void EnterDeck();
  void EnterGate(bool extraSpeedBoost, int tourType);
  void SetSpeed(float value);
  void Stroll();  // an easy pace
  void Play(const char* clip);
  void FaceTarget();
  bool Move(float metresPerSecond, Vec3 goal);  // whether it has come there
  void StepAside();
  void Run();
  void StandAndLook();
  Vec3 Towards(int turn) const;  // from where it walks: 1 to the right, -1 to the left

  std::vector<Look> adultArray, kidArray, segwayArray, execArray;
  std::vector<Ref<ModelRenderer>> parts;  // the body first; all wear its colours
  Ref<SceneObject> vehicle;               // for visitors on wheels
  Ref<ParticleSystem> cameraPFX;          // they take pictures
  Ref<Transform> modelObject;             // turns to where it goes
  Ref<ClipPlayer> legacyAnim;
  ClipRef punterIdle, punterWalking, punterWalkingKid, punterWalkingSegway;
  float kidSize = 1;

  Vec3 targetPos{0};
  Direction currentDirection = Direction::north;
  float spreadOffset = 0;               // metres beside the middle of the gate
  float speed = 1, tempSpeedBoost = 0;  // metres a second
  float isAdultSpeedMult = 1;
  float lookLength = 1;  // metres that the carriage may be ahead
  float size = 1;
  float shown = 1;     // part of its size
  float leavesIn = 0;  // seconds; 0 while it stays
  bool goLeftFirst = true, decisionMade = false;
  bool spawnCoinAtGate = false;  // fireworks, once
};
RECORD(Punter::Look, model, colors)

}  // namespace game
