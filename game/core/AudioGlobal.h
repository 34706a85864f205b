#pragma once
#include <string>

#include "game/Game.h"
#include "game/run/GenusName.h"

namespace game {

class Animal;

// The sounds of the game by what happens in it.
class AudioGlobal {
 public:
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
};

}  // namespace game
