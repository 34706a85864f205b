#pragma once
#include "game/animals/AnimalZoomer.h"

namespace game {

class DigPfx;

// Digs itself in once it is angry, and comes up with a bang below whatever it meets.
class Wombat : public AnimalZoomer {
  COMPONENT(Wombat, AnimalZoomer)
 public:
  enum class WombatState { idle, underground };

  bool ShouldShowShadow() override;
  void TurnOrBuck() override;
  void Init(Vec3 startPos, float rotation) override;
  float GetFallOffset() override { return IsUnderground() ? -0.5f : 0.3f; }
  void AnimalCrash(Animal* otherAnimal) override;
  void ObstacleCrashVerified(Obstacle* obstacle) override;
  void LeaveAnimal(bool crashed, bool playCrashAnim) override;
  void GetAngry() override;
  void Capture() override;
  void StartFall(bool isLeftSide, bool fromCollision, bool isFrontEdge) override;
  using AnimalZoomer::HandleEffectObstacle;
  void HandleEffectObstacle(Water* water, EVENT_TYPE event, bool changeYPos) override;
  void HandleEffectObstacle(Fire* fire, EVENT_TYPE event, bool changeYPos) override;
  void HandleEffectObstacle(Ice* ice, EVENT_TYPE event, bool changeYPos) override;
  virtual void WombatCrash(bool isCaptureCrash);
  virtual void SmashWave();

  WombatState wombatState = WombatState::idle;
  float undergroundTurningMultiplier = 0.5f;  // the part of the steering that is left
  Ref<EffectsEvent> landingShockwave;
  float shockwaveRadius = 0;  // metres, half of the place that it flattens
  LayerMask shockwaveMask;
  Ref<DigPfx> digPfx;

 protected:
  void OnUpdate() override;

 private:
  void StopDigging();
  bool IsUnderground() const { return wombatState == WombatState::underground; }
};

}  // namespace game
