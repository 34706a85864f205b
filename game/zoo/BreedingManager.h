#pragma once
#include "game/core/Singleton.h"

namespace game {

class AnimalMeta;

class AnimalVariantMetaBase;
class Animal;

// Runs breeding: matches found in runs, and the babies that come of them.
class BreedingManager : public Singleton<BreedingManager> {
  COMPONENT(BreedingManager, Singleton<BreedingManager>)
 public:
  int GetBabiesCollectedInGenus(const AnimalMeta* kind) const;
  int GetPossibleBabiesInGenus(const AnimalMeta* kind) const;
  int GetEndangeredBabiesCollectedInGenus(const AnimalMeta* kind) const;
  Routine EndGameBreedSequence();           // after a run: offers to breed a match that was tamed
  float breedingMaxTime = 24;               // in halves of a day
  bool hasMarkedAnimalForBreeding = false;  // a match runs in the herd
  Ref<Animal> lastAnimalCaptureAttempt;     // the match that was ridden last
  void OnSpawnAnimal(Animal* animal);       // may mark it as a match
  void OnAnimalRidden(Animal* animal);
  void OnCapture(Animal* animal);                                    // claims a match
  bool CanCaptureAnimal(const Animal* animal, bool& handled) const;  // handled: it is a match
  AnimalVariantMetaBase* GetCapturedBreedVariant() const;            // null: not yet
  void OnGameTransition();
  void OnGameRetry();
  void OnGameEnd();
  void OnZooTransition();
  bool HasSuccessfulBreeds() const;  // babies that the player has not welcomed
};

}  // namespace game
