#pragma once
#include <string>

#include "engine/scene/Routine.h"
#include "game/Game.h"
#include "game/airships/ZooAirshipType.h"
#include "game/run/Area.h"
#include "game/run/GenusName.h"

namespace game {

class ZooAirshipBase;
class Animal;

// The sounds of the game by what happens in it.
class AudioGlobal {
 public:
  static void FXAnimalHover(SceneObject* animal);  // the lasso has chosen it
  static void StartLoveCounter(bool isBreedingMatch);
  static void StopLoveCounter();
  static void StopFXMissionTimer();
  static void SwitchToUnpaused(float duration);  // seconds

  // ---- animals of the run; the probability is of 100
  static void Bark(SceneObject* go, GenusName genus, const std::string& animalID, float probability,
                   bool isSad = false, bool isBaby = false);
  static void AnimalLand(SceneObject* go, float weight);
  static void EmitSpecialStart(Animal* animal);
  static void EmitSpecialStop(Animal* animal);
  static void StartSliding();
  static void StopSliding();
  static void StartFallCrash();
  static void EnterWeb();

  static void StartMusicGame(float delay);  // seconds
  static void PlayerJump();
  static void PlayerFall();
  static void PlayerLand();
  static void LassoWhip();
  static void MountedCrash();
  static void JumpingCrash();
  static void WallCrash();
  static void FallCrash();
  static void FireCrash();
  static void AnimalPurr();
  static void FireIgnite();
  static void UpdateOnFire(int burnStage);
  static void FireExtinguish();
  static void StopPlayerFire();
  static void UIRevive();
  static void ReviveRooster();
  static Routine BarkDelayed(float delayTime, Ref<SceneObject> go, GenusName genus,
                             std::string animalID, float probability, bool isSad, bool isBaby);
  // ---- between zoo and run
  static void SwitchToPaused(float duration);  // seconds
  static void ZooToGame();
  static void GameToZoo(ZooAirshipBase* airship);
  static void GameToGame(Area area);
  static void ChangeMusicZoo(ZooAirshipType type);
  static void InitPlayerFeet();
  static void StartGalvorne();  // the herd is heard
  static void UIReviveCount();
  static void UIReviveCountFail();
};

}  // namespace game
