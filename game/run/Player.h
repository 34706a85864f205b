#pragma once
#include <string>
#include <vector>

#include "engine/animation/AnimatorController.h"
#include "engine/app/Input.h"
#include "engine/core/Curve.h"
#include "engine/core/Layers.h"
#include "engine/scene/SceneObject.h"
#include "game/core/Singleton.h"
#include "game/core/TimeManager.h"
#include "game/run/PlayerState.h"
#include "game/run/RiderTuning.h"

namespace engine {
class Animator;
class ParticleSystem;
}  // namespace engine

namespace game {

class Animal;
class AnimalVariantMetaBase;
class BabyAnimal;
class EffectsEvent;
class LandingRange;
class Obstacle;
class Rope;

// The rider: the one character that the player controls in a run. It rides its `steed`, steered by
// the finger; lifting the finger jumps off; a touch in flight lands on the animal that the lasso
// range has chosen.
//
//   Player.cpp         touch, steering, the jump and the flight, frame by frame
//   PlayerLanding.cpp  landings, shockwaves, all ways of crashing, fire and boost
//   PlayerRun.cpp      how a run begins, safe places, the revive, the run's time
class Player : public Singleton<Player> {
  COMPONENT(Player, Singleton<Player>)
 public:
  // ---- the jump
  // Run it on the rider. `crashed` tells the animal that it is left in a crash.
  Routine Jump(float angle, bool crashed, bool ignoreJumpOverride, bool isSuperJump);
  float GetAutoAimDirection(float flickAngle);  // yaw, turned towards an animal ahead
  float GetJumpSpeed();                         // forward, off the present steed
  void BlockJumping(float duration) { canJumpTimer = duration; }
  void SetJumpCoins(float rate);  // coins drop for as long as the rider is in the air

  // ---- on an animal
  void Land();  // on the animal that the lasso range has chosen, if any
  Routine LandingSequence(Ref<Animal> landOn);
  void Ride(Animal* a, bool startingAnimal);
  void CountLanding();  // for the missions, also those of a season
  void LandingShockwave(bool spawnEffect);
  void SendBuckShockWave();
  void RefreshLasso();              // its size follows from the steed and the landings so far
  void SetPlayerBuckAnim(float t);  // 0 to 1, the way through one buck
  void SetSittingAnim();
  void CountSmashed(Obstacle* obstacle);  // for missions and statistics

  // ---- crashes; all end in GM::Crash
  void JumpingCrash(bool hitGround, bool hitSideWall, const std::string& obstacleType);
  void JumpingCrashTutorial();
  void MountedCrash(bool hitHighObstacle, const std::string& szObstacleType, bool withoutCrashAnim);
  void FallCrash();
  void EatenCrash();
  void Bounce();  // off the ground, instead of a crash

  // ---- fire and boost
  void StartFire();
  void StopFire(bool supressEffects);
  void Reburn() {}
  void StartBoost();
  void StopBoost();

  // ---- the run
  void RestartPlayer(bool waitToStart);
  // What the coming run begins on: the player's own choice, that of a boss mission, or that of the
  // boss challenge, which goes first. Null, and an error, when there is none.
  static AnimalVariantMetaBase* StartingAnimal();
  void SpawnStartingAnimal();
  void SpawnCompanionAnimal();
  void InitCompanionAnimal();
  void OnZooTransition();
  void LeaveCourse();  // before its animals go: ends whatever the rider does with them
  void StartRun();
  void StartRunSetup();
  Routine StartRunLanding();  // out of the sky onto the course
  void ResetTrackedValues();
  int JumpLength() const;  // metres so far, rounded up; 0 until the first jump since then

  // ---- the revive
  void UpdateSafePosition();
  Vec3 FindSafeSpawnPlace(float startZ);  // zero: there is none
  bool TestSpawnPoint(Vec3 p) const;      // nothing stands there, nor on the way ahead
  void SetupRevivePoint();
  void RevivePlayer();
  Routine ReviveBirdSequence(float reviveDelay, Vec3 reviveLocation);

  // ---- time of the run, without what was spent crashed before a revive
  void Crash() { crashTimePoint = runTimer; }
  void ReviveDur() { pauseTimer += runTimer - crashTimePoint; }
  void ClearTime() { crashTimePoint = pauseTimer = 0; }
  float GetRunTimer() const { return runTimer - pauseTimer; }

  // ---- speed and controls
  float speedScale() const { return _speedScale - temporarySpeedScaleDecrease; }
  void GradualRestart() { temporarySpeedScaleDecrease = _speedScale - 1; }
  void SetControlFlick(bool setFlick);
  bool IsFlickToJump() const { return flickToJump; }
  void SetSteeringSensitivity(float s);
  float GetSteeringSensitivity() const { return steeringSensitivity; }
  bool IsTouchInPauseArea(const Touch& where) const;
  bool IsGroundAtLocation(Vec3 pos) const;

  // ---- state and links
  PlayerState state = PlayerState::riding;
  Ref<Animal> steed;           // after a jump still the one that was left
  Ref<Animal> target;          // being landed on
  Ref<BabyAnimal> babyAnimal;  // runs along
  Ref<LandingRange> landingRange;
  Ref<Rope> rope;
  TimeScaleRef timeScale;

  RiderTuning tuning;

  // ---- speeds, metres a second
  float maxSpeed = 0, minSpeed = 0;
  float speed = 0;
  float yVelocity = 0, jumpSpeed = 0;
  float jumpLeapAcceleration = 0;
  float _speedScale = 1, speedScaleMax = 0, speedScaleIncreaseRate = 0;
  float temporarySpeedScaleDecrease = 0;
  Vec3 velocity{0};  // of the last flight, along the rider's own axes
  float resistance = 0, angleDiff = 0;

  // ---- touch
  Touch touch;
  bool flickToJump = false;
  int flickCount = 0;  // frames for which the last dash upwards still counts
  Vec2 flickStart{0};  // pixels
  float flickSpeed = 0;
  float angle = 0;                // of the last flick
  float steeringSensitivity = 1;  // the player's choice, times all steering
  bool ignoreInputThisFrame = false;
  bool mCanAnalytic = true;

  // ---- jumping and landing
  float canJumpDelay = 0, canJumpTimer = 0.6f;  // seconds
  int jumpCount = 0;                    // throws at an animal in this run; they shrink the lasso
  int lassooNotEffectingJumpCount = 0;  // those that did not
  int bounceCount = 0;                  // since the scene was loaded
  Vec3 jumpPoint{0};
  float jumpAngle = 0;       // for the herd, which comes to meet the rider
  Vec3 lastJumpPosition{0};  // zero: none since the start or the revive
  bool leftFirstAnimal = false;
  bool willBeLanding = false;    // the arm swings the lasso; the rider still flies
  bool landingStarted = false;   // the first one of the run, out of the sky
  bool wombatCapturing = false;  // a jump waits for its end
  float autoAimRadius = 0, autoAimDistance = 0, autoAimMaxAngle = 0;
  float autoAimCompensationAmount = 0;
  LayerMask autoAimMask, groundLayerMask;
  Ref<Transform> hipsTransform;

  // ---- the run's books
  float cannonDist = 0;      // metres that the cannon put behind the rider; part of the distance
  bool powderAdded = false;  // the next run starts with that distance
  int currentZone = 0;       // of the world's active zones
  float runTimer = 0, pauseTimer = 0, crashTimePoint = 0;    // seconds
  float distanceMissionCounter = 0, timeMissionCounter = 0;  // already told to the missions
  float averageSpeed = 1, averageSpeedTimer = 1, speedPosFirst = -1, speedposSecond = 0;
  float startImmunityTimer = 0, startImmunityTimerMax = 0;
  float startTimer = 0, startTimerMax = 0;  // the tutorial's meter
  bool coinsInAir = false;
  float coinsInAirRate = 0, coinsInAirTimer = 0, coinsInAirTimerMax = 0;
  bool reviveUsed = false;
  Vec3 safeRevivePoint{0}, safePosition{0}, lastSafePosition{0};
  Ref<Animal> lastAnimalRidden, lastAnimalSmashed, lastAnimalEaten;
  Ref<Animal> lastAnimalHit;  // it ended a ride
  Ref<Obstacle> lastObstacleSmashed, lastObstacleJumped;

  // ---- fire
  bool onFire = false;
  float burnStage = 0;
  float burnTimeStage1 = 0, burnTimeStage2 = 0, burnTimeStage3 = 0;
  Ref<ParticleSystem> burnPFXStage1, burnPFXStage2, burnPFXStage3, burnPFXExtinguish;

  // ---- how the rider looks and what animals read
  Ref<Animator> anim;
  ControllerRef defaultController;  // on animals that bring no movements for the rider
  Ref<SceneObject> model, offset;   // both hidden while a revive is prepared
  std::vector<Ref<ParticleSystem>> boostPfx;
  Ref<SceneObject> aiAvoider;  // keeps the herd away from where the rider will land
  Ref<EffectsEvent> effectMountedCrash, effectJumpCrash, effectStartLanding, effectShockwave,
      effectAnimalSmashStart, effectAnimalSmashPoof, reviveEffectPrefab, igniteEffectPrefab,
      extinguishEffectPrefab;
  Ref<Transform> blobShadow, shadowTarget;
  Vec3 defaultBlobShadowVec3{0, -1000, 0};  // out of sight
  Curve edgeFallCurve;                      // height over seconds of an animal that falls off
  float shockwaveRadius = 0;
  LayerMask shockwaveMask;
  float maxShockwaveForce = 0, minShockwaveForce = 0;
  int smashStrength = 0;  // in flight the rider smashes obstacles that have less

 protected:
  void OnCreate() override;
  void OnUpdate() override;
  void OnLateUpdate() override;
  void OnTriggerEnter(Collider* other) override;
  void OnTriggerExit(Collider* other) override;

 private:
  void GrowSpeedScale(float dt);
  void HandleTouch(float dt);
  void Steer(float dt);
  void WatchForFlick(float dt);
  void RideStep(float dt);
  void TutorialStartMeter(float dt);
  void JumpAhead();
  void FlickJump();
  void TakeOff(float yaw, bool crashed, bool isSuperJump);
  void FlyStep(float dt);
  void DropCoins(float dt);
  void Shockwave(float ahead, float radius, bool isSeen);  // metres; of the steed
  void EndFlight();  // the lasso's ring and the slow motion go
  void FallStep(float dt);
  void CountRun(float dt);
  void FollowSteed();
  void PlaceBlobShadow();

  void ReadyForNextJump();
  Routine ReviveSequence();
  Animal* FreshSteed(Vec3 place);  // to go on with after a crash
  Routine BurnSequence();
  Routine burning_;
};

}  // namespace game
